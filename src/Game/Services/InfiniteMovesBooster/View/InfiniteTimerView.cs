using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;
using UI.Components;

namespace Services.InfiniteMovesBooster.View;

/// <summary>
/// Counts down the time in which neither moves nor seconds count. It glows when a tap on a blocked arrow has cost nothing.
/// </summary>
public sealed partial class InfiniteTimerView : UiComponent
{
    /// <summary>The text blinks during this number of seconds at the end.</summary>
    const int BlinkingSeconds = 10;

    const float UpdateSeconds = 1;

    static readonly Color Red = DesignToken.At("color.brand.alert");

    static InfiniteMovesService InfiniteMoves => ServiceLocator.InfiniteMovesService;

    public void Init()
    {
        InfiniteMoves.ToggleState += UpdateViewState;
        ServiceLocator.Timer.Interval.AddListener(UpdateTimer, UpdateSeconds);
        ServiceLocator.RiruvuLevelController.OnLockedClick += PlayLightAnimation;
        UpdateViewState();
    }

    public void DeInit()
    {
        InfiniteMoves.ToggleState -= UpdateViewState;
        ServiceLocator.Timer.Interval.RemoveListener(UpdateTimer);
        ServiceLocator.RiruvuLevelController.OnLockedClick -= PlayLightAnimation;
    }

    void UpdateViewState()
    {
        Active = InfiniteMoves.IsActive;
        _light.Alpha = 0;
        UpdateTimer();
    }

    void UpdateTimer()
    {
        var seconds = InfiniteMoves.LastSeconds;
        _timerInfinite.Text = TimeLeftText.ToClock(TimeSpan.FromSeconds(seconds));
        if (Active && seconds <= BlinkingSeconds)
            Blink();
    }

    void Blink()
    {
        var text = _timerInfinite.Rect;
        new TweenSequence()
            .Append(text.TweenScale(1.1f, 0.25f).Ease(Ease.InCubic)).Join(Redden(from: 0, to: 1))
            .Append(text.TweenScale(1, 0.2f).Ease(Ease.InCubic)).Join(Redden(from: 1, to: 0))
            .LinkTo(this);
    }

    Tween Redden(float from, float to) => Tween
        .Float(from, to, 0.2f, share => _timerInfinite.Color = Color.Lerp(Surface.Below(_timerInfinite).Text.Now, Red, share))
        .Ease(Ease.OutCubic);

    void PlayLightAnimation()
    {
        _light.Alpha = 0;
        if (!InfiniteMoves.IsActive)
            return;
        new TweenSequence()
            .Append(_light.TweenAlpha(1, 0.35f).Ease(Ease.InCubic)).Join(_light.Rect.TweenScale(LightScale, 0.35f).Ease(Ease.InCubic))
            .Append(_light.TweenAlpha(0, 0.2f).Ease(Ease.OutCubic)).Join(_light.Rect.TweenScale(1, 0.2f).Ease(Ease.InCubic))
            .LinkTo(this);
    }
}
