using System.Numerics;
using DataStorage;
using Engine.Interface;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;
using Services;

namespace UI.SubPanels;

/// <summary>
/// The panel above the board or beside it. It shows the state of the level, and has buttons to pause and to restart.
/// </summary>
public sealed partial class TopSubpanel : UiComponent, ISubpanelController
{
    static readonly Motion Slide = Motion.Of("panelSlide");
    static readonly Vector2 Hidden = new(0, 100);

    bool _isVisible;
    Tween? _movement;

    /// <summary>Whether the board fades out towards the panel, also while the panel is hidden.</summary>
    public bool HasCurtains
    {
        set => _curtainsPanel.Active = value && Data.Configs.Start.UseCurtains;
    }

    /// <summary>Initialises the panel. It stays hidden until it is shown.</summary>
    public void Init()
    {
        SetVisible(false);
        HasCurtains = false;
        foreach (var counter in _counters)
            counter.Init();
        _restartButton.Init();
        _pauseButton.Init();
        _infiniteTimerView.Init();
        InitScore();
    }

    public void DeInit()
    {
        foreach (var counter in _counters)
            counter.DeInit();
        _restartButton.DeInit();
        _pauseButton.DeInit();
        _infiniteTimerView.DeInit();
    }

    public void SetVisible(bool visible)
    {
        _movement?.End();
        (_settingsPanel.Rect.AnchoredPosition, _fade.Alpha) = visible ? (default, 1) : (Hidden, 0);
        _settingsPanel.Active = _isVisible = visible;
    }

    /// <summary>Shows or hides the panel with an animation that starts at its current position.</summary>
    public Task SetVisibleAsync(bool visible)
    {
        if (_isVisible == visible)
            return Task.CompletedTask;
        _settingsPanel.Active = true;
        _isVisible = visible;
        _movement?.End();
        _movement = new TweenSequence()
            .Append(_settingsPanel.Rect.TweenAnchoredPosition(visible ? default : Hidden, Slide.Seconds).Ease(Slide.Curve))
            .Join(_fade.TweenAlpha(visible ? 1 : 0, Slide.Seconds))
            .LinkTo(this, LinkKind.EndWhenDisabled)
            .OnComplete(() => _settingsPanel.Active = visible);
        return _movement.Done();
    }

    void InitScore()
    {
        if (ServiceLocator.Score is not { } score)
        {
            _scoreView.Hide();
            return;
        }
        _scoreView.Setup(score);
        _scoreView.Show();
    }
}
