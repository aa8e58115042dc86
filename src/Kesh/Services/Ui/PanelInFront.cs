using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Interface;

namespace Kesh.Services.Ui;

/// <summary>Shows a panel in front of a place in the scene while the object there is active, and destroys it with that object.</summary>
/// <param name="localPosition">The place, relative to the object that this component belongs to.</param>
sealed class PanelInFront(SceneObject panel, Vector3 localPosition) : Component
{
    /// <summary>The sorting order of these panels, which is below that of all screens.</summary>
    const int BelowScreens = -1;

    readonly Canvas _canvas = panel.Add(new Canvas { SortingOrder = BelowScreens, Enabled = false });

    protected override void OnEnabled()
    {
        _canvas.Enabled = true;
        Follow();
    }

    /// <summary>Runs late in the frame, after the object and the camera have moved.</summary>
    protected override void OnLateFrame()
    {
        if (panel.IsGone())
            Destroy();
        else
            Follow();
    }

    protected override void OnDisabled() => _canvas.Enabled = false;

    protected override void OnDestroyed() => panel.Destroy();

    void Follow()
    {
        if (Camera.Main is { } camera)
            panel.Rect.Position = camera.WorldToWindow(Transform.PointToWorld(localPosition)) with { Z = 0 };
    }
}
