using Engine;
using Engine.Interface;

namespace Gameplay.Tutorials;

/// <summary>Shows an element of a screen once more, over everything that dims the screen.</summary>
public sealed class TutorialCopyView : UiComponent, IDisposable
{
    SceneObject? _instance;
    FollowRectExecutor? _followRectExecutor;

    /// <param name="rect">Where the copy is shown.</param>
    /// <param name="viewOriginal">What is copied: its looks alone, so that nobody takes it for the original.</param>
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
