using Engine.Assets;
using Engine.Interface;

namespace UI;

static class ScreenRoot
{
    /// <summary>All screens hang on it.</summary>
    [Template("UI/Canvas.prefab")]
    static Canvas MakeCanvas() => new();
}
