using Engine;
using Engine.Interface;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;

namespace UI.RoadMap;

/// <summary>The road map on the home screen: the column of levels, and a button that scrolls back to the newest one.</summary>
public sealed partial class RoadMapWidget : UiComponent, ISubpanelController
{
    public event Action? ClickedMoveTo;

    /// <summary>The column that contains the levels.</summary>
    public SceneObject RoadMapContainer { get; }

    public RoadMapScrollHandler ScrollHandler { get; } = new();

    public void Init() => _moveToCurrentLevelButton.Clicked += OnClickedMoveTo;

    /// <summary>
    /// Fades the map out and then destroys it, since the screen that contains it usually fades at the same time.
    /// </summary>
    public void DeInit()
    {
        _moveToCurrentLevelButton.Clicked -= OnClickedMoveTo;
        var group = Object.Add(new CanvasGroup { BlocksRays = false });
        group.TweenAlpha(0, Motion.Of("fade").Seconds).Real().LinkTo(this).OnComplete(Object.Destroy);
    }

    public void SetVisible(bool visible) => Active = visible;
    public void SetVisibleButton(bool visible) => _moveToCurrentLevelButton.Active = visible;

    /// <summary>Turns the button's arrow, which points left by itself, up or down.</summary>
    public void TurnButton(bool up) => _moveToCurrentLevelButton.Icon.Transform.LocalEuler = new(0, 0, up ? -90 : 90);

    void OnClickedMoveTo() => ClickedMoveTo?.Invoke();
}
