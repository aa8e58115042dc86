using DataStorage;
using Engine;
using Engine.Interface;
using Kesh.Services;
using Look;
using Services;

namespace UI.Components;

/// <summary>
/// A button that gives a reward for an advertisement watched to its end. Some placements have a waiting time, which begins whenever
/// an advertisement was watched at one of them.
/// </summary>
public sealed class AdRewardButton : VideoButton
{
    readonly TimeLeftText _timeOutText;
    string _placement = "";
    Action<bool>? _eventFinishedCallback;
    Func<bool>? _clickFilter;
    TimeSpan _timeoutTime;

    /// <summary>Whether an advertisement was available at the last update.</summary>
    bool _enabled;

    bool _isPlaying;

    /// <inheritdoc/>
    public AdRewardButton(params ReadOnlySpan<UiComponent> reward) : base(reward) =>
        _timeOutText = new(TimeLeft, static time => GlobalService.Localization.GetLocalizedTimeInterval(time));

    public AdRewardButton(string reward) : this(new ButtonText(reward)) { }

    /// <summary>The time until the next advertisement can be watched.</summary>
    public TimeSpan TimeToWait => HaveTimeoutState ? _timeoutTime - Data.Meta.LastRewardedShownTime.Elapsed() : TimeSpan.Zero;

    bool HaveTimeoutState => _timeoutTime > TimeSpan.Zero;

    /// <param name="eventFinishedCallback">Called with whether the player has earned the reward.</param>
    /// <param name="clickFilter">Returns whether the button can be clicked at the moment.</param>
    public void Setup(string placement, Action<bool>? eventFinishedCallback, Func<bool>? clickFilter = null)
    {
        _placement = placement;
        _eventFinishedCallback = eventFinishedCallback;
        _clickFilter = clickFilter;
        _timeoutTime = Data.Configs.RewardedConfig.GetRewardedTimeout(placement);
    }

    public void Init()
    {
        Clicked += OnClicked;
        ServiceLocator.Timer.Update.AddListener(UpdateState);
    }

    public void DeInit() => RemoveListeners();

    public override void RemoveListeners()
    {
        base.RemoveListeners();
        ServiceLocator.Timer.Update.RemoveListener(UpdateState);
        (_eventFinishedCallback, _clickFilter) = (null, null);
    }

    public bool CanClick() => _clickFilter?.Invoke() ?? true;

    void UpdateState()
    {
        // The button keeps its state while a video plays: afterwards its screen usually closes.
        if (_placement.Length == 0 || _isPlaying)
            return;
        if (TimeToWait is var timeLeft && timeLeft > TimeSpan.Zero)
        {
            Interactable = false;
            Show(CoolingDown);
            _timeOutText.Show(timeLeft);
            return;
        }
        _enabled = ServiceLocator.PelkoKit.IsRewardedAvailable(_placement);
        Interactable = CanClick();
        Show(_enabled ? Ready : Waiting);
    }

    void Show(UiComponent state)
    {
        Ready.Active = state == Ready;
        Waiting.Active = state == Waiting;
        CoolingDown.Active = state == CoolingDown;
    }

    void OnClicked()
    {
        if (!_enabled || _isPlaying || !CanClick())
            return;
        _isPlaying = true;
        ServiceLocator.PelkoKit.ShowRewarded(_placement, OnRewardedClosed);
    }

    // The screen may have closed during the video, which removes the callback. The waiting time has to start all the same.
    void OnRewardedClosed(bool success)
    {
        _isPlaying = false;
        if (success && HaveTimeoutState)
            Data.Meta.LastRewardedShownTime.Value = App.UtcNow;
        _eventFinishedCallback?.Invoke(success);
    }
}
