using Engine.Assets;
using Engine.Interface;

namespace UI;

static class ScreenRoot
{
    /// <summary>Creates the canvas that contains all screens.</summary>
    [Template("UI/Canvas.prefab")]
    static Canvas MakeCanvas() => new();
}
