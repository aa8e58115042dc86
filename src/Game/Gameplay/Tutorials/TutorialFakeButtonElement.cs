using Engine.Interface;

namespace Gameplay.Tutorials;

/// <summary>
/// Covers a button that the player can't reach, and takes the press in its place. The game doesn't use it yet.
/// </summary>
public sealed class TutorialFakeButtonElement : UiComponent
{
    Action? _callback;
    FollowRectExecutor? _followRectExecutor;

    public TutorialFakeButtonElement()
    {
        Active = false;
        Object.Add(new Button()).Clicked += () => _callback?.Invoke();
    }

    public void Setup(RectTransform target)
    {
        _followRectExecutor = new(target, Rect, updateSizeDelta: true);
        Active = true;
    }

    public void SetCallback(Action callback) => _callback = callback;

    protected override void OnLateFrame() => _followRectExecutor?.Execute();
}
