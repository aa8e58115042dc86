using System.Numerics;
using DataStorage;
using Engine.Interface;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;
using Services;

namespace UI.SubPanels;

/// <summary>What stands above the board: how the level goes, and the ways to rest from it and to begin it anew.</summary>
public sealed partial class TopSubpanel : UiComponent, ISubpanelController
{
    static readonly Motion Slide = Motion.Of("panelSlide");
    static readonly Vector2 Hidden = new(0, 100);

    /// <summary>It can't be seen until it is shown.</summary>
    public void Init()
    {
        Active = false;
        _curtainsPanel.Active = Data.Configs.Start.UseCurtains;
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
        (_settingsPanel.Rect.AnchoredPosition, _fade.Alpha) = (default, 1);
        Active = visible;
    }

    /// <summary>The same with a movement.</summary>
    public Task SetVisibleAsync(bool visible)
    {
        if (Active == visible)
            return Task.CompletedTask;
        return visible ? ShowAsync() : HideAsync();
    }

    Task ShowAsync()
    {
        Active = true;
        (_settingsPanel.Rect.AnchoredPosition, _fade.Alpha) = (Hidden, 0);
        return Move(Vector2.Zero, alpha: 1).Done();
    }

    Task HideAsync() => Move(Hidden, alpha: 0).OnComplete(() => Active = false).Done();

    Tween Move(Vector2 end, float alpha) => new TweenSequence()
        .Append(_settingsPanel.Rect.TweenAnchoredPosition(end, Slide.Seconds).Ease(Slide.Curve))
        .Join(_fade.TweenAlpha(alpha, Slide.Seconds))
        .LinkTo(this, LinkKind.EndWhenDisabled);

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
