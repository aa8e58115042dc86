using System.Numerics;
using Engine;
using Engine.Tasks;
using Engine.Tweens;
using Look;
using Services;
using UI.Components;

namespace Gameplay.Level.Revedo.UI;

/// <summary>Shows the remaining time and what a mistake costs. The counter bounces with each second when little is left.</summary>
public sealed partial class LevelTimeleftCounter : BaseConditionCounter<LoseConditionTimer>
{
    /// <summary>The remaining time at which the clock begins to tick, and below which the counter warns, in seconds.</summary>
    const int TimerProgressLow = 10;

    /// <summary>The length of the clock's sound in seconds: a tick and a tock.</summary>
    const int ClockSeconds = 2;

    const float BlinkSeconds = 0.15f;

    static readonly Color BlinkColor = DesignToken.At("color.brand.alert");

    Tween? _bounce;
    int _lastLeftSeconds;

    public override void Init()
    {
        base.Init();
        if (LoseCondition == null)
            return;
        ServiceLocator.InfiniteMovesService.ToggleState += UpdateStateText;
        UpdateStateText();
        Show(LoseCondition.ShownValue);
        LoseCondition.TimeDecreased += ShowLoss;
        ServiceLocator.Timer.Update.AddListener(OnTimerUpdate);
    }

    public override void DeInit()
    {
        base.DeInit();
        if (LoseCondition == null)
            return;
        ServiceLocator.InfiniteMovesService.ToggleState -= UpdateStateText;
        LoseCondition.TimeDecreased -= ShowLoss;
        ServiceLocator.Timer.Update.RemoveListener(OnTimerUpdate);
    }

    /// <summary>Hides the time while infinite moves are active.</summary>
    void UpdateStateText() => _card.Active = !ServiceLocator.InfiniteMovesService.IsActive;

    void OnTimerUpdate()
    {
        var (before, now) = (_lastLeftSeconds, LoseCondition!.ShownValue);
        if (now != before)
        {
            Show(now);
            if (now is > 0 and <= TimerProgressLow && now % ClockSeconds == 0 && now < before)
                ServiceLocator.AudioService.Play("Clock").Forget();
        }
        AdditionalReviveButton?.TryPlayAdditionalAttention();
    }

    void Show(int seconds)
    {
        _lastLeftSeconds = seconds;
        _timeleft.Text = TimeLeftText.ToMinutesAndSeconds(TimeSpan.FromSeconds(seconds));
        _card.Warns = seconds < TimerProgressLow;
        if (seconds < TimerProgressLow)
            Bounce();
    }

    void Bounce()
    {
        _bounce?.End();
        // The icon bounces too, or the number would cover it.
        _bounce = _content.Transform.PunchScale(new(0.3f), 0.25f, vibrato: 1).Ease(Ease.OutQuad).LinkTo(this)
            .OnEnded(() => _content.Transform.LocalScale = Vector3.One);
    }

    void ShowLoss(int seconds)
    {
        // Mistakes may cost no time.
        if (seconds == 0)
            return;
        _effectsPool.ShowEffect(seconds);

        var text = _timeleft.Transform;
        Tween.EndAll(text);
        text.LocalScale = new(0.75f);
        text.TweenScale(1, 0.45f).LinkTo(this);
        text.ShakeRotation(0.65f, new(0, 0, 10)).LinkTo(this).OnEnded(() => text.LocalRotation = Quaternion.Identity);

        Tween.Float(0, 1, BlinkSeconds, Blink).Loops(2, LoopKind.BackAndForth).LinkTo(this);
    }

    void Blink(float share)
    {
        // The card itself is red when little time is left.
        var color = _card.Surface.IsColored ? Color.White : BlinkColor;
        _timeleft.Color = Color.Lerp(_card.Surface.Text.Now, color, share);
    }
}
