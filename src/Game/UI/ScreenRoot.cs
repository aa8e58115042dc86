using Engine.Assets;
using Engine.Drawing;
using Engine.Interface;
using Tools.Common;

namespace UI;

/// <summary>What the screens hang on.</summary>
static class ScreenRoot
{
    [Template("UI/Canvas.prefab")]
    static Canvas MakeCanvas() => new();

    /// <summary>For an interface that isn't to be seen by the scene's own camera.</summary>
    [Template("UI/Camera.prefab")]
    static Camera MakeCamera() => new() { LayerMask = LayerMasks.Ui, Background = default, Depth = 1 };
}
