using Engine;
using Engine.Interface;

namespace Gameplay.Tutorials;

/// <summary>Shows a copy of a screen's element above the dimmed screen. The game doesn't use it yet.</summary>
public sealed class TutorialCopyView : UiComponent, IDisposable
{
    SceneObject? _instance;
    FollowRectExecutor? _followRectExecutor;

    /// <param name="rect">The rectangle whose position and size the copy follows.</param>
    /// <param name="viewOriginal">The element to copy. The copy has its looks, but none of its behaviour.</param>
    public void Set(RectTransform rect, SceneObject viewOriginal)
    {
        Dispose();
        _followRectExecutor = new(rect, Rect, updateSizeDelta: true);
        _instance = viewOriginal.CopyLooks(Object);
        _instance.Name = $"{viewOriginal.Name}(TutorialCopy)";
        (_instance.Rect.AnchorMin, _instance.Rect.AnchorMax) = (new(0), new(1));
        (_instance.Rect.OffsetMin, _instance.Rect.OffsetMax) = (new(0), new(0));
    }

    public void Dispose()
    {
        _instance?.Destroy();
        _instance = null;
    }

    protected override void OnLateFrame() => _followRectExecutor?.Execute();
}
