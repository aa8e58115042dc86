using Engine;
using Engine.Clips;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Extensions;

namespace PelkoCombo;

/// <summary>Shows a stage of the combo: the count, a word for it, and the time that is left.</summary>
public sealed partial class ComboView : UiComponent
{
    // The card shrinks as the time runs out. The curve is over the time that is left.
    static readonly Curve _scaleCurve = Curve.Linear;
    const float _scaleFrom = 1, _scaleTo = 0.9f;

    readonly AnimatorWrapper _animator;
    CancellationTokenSource? _hideTimer;

    /// <summary>The time for which the view stays active to fade out, in seconds.</summary>
    public float DeactivateDelay { get; init; } = 0.3f;

    /// <summary>
    /// The share of the time that has passed, from 0 after a hit to 1 when the combo is lost. The bar shows the time that is
    /// left.
    /// </summary>
    public float Progress
    {
        get => 1 - _progress.FillAmount;
        set
        {
            var timeLeft = 1 - value;
            _progress.FillAmount = timeLeft;
            _scaledTarget.Transform.LocalScale = new(float.Lerp(_scaleTo, _scaleFrom, _scaleCurve.Evaluate(timeLeft)));
        }
    }

    public void SetTimeLeft(float seconds) => _animator.SetTimeLeft(seconds);

    public void DisplayCount(int count)
    {
        _counter.Text = count.Grouped();
        _counter.FontSize = count < 100 ? CountSize : LongCountSize;
        _animator.SetShowTrigger();
    }

    /// <summary>Shows the view, and restarts its animation even if the view is still being hidden.</summary>
    public void Show()
    {
        Active = false;
        Active = true;
    }

    public void Hide(bool immediate)
    {
        _hideTimer?.Cancel();
        if (immediate)
        {
            Active = false;
            return;
        }
        _animator.SetHideTrigger();
        DeactivateLater().Forget();
    }

    void PlayCounterEffect() => _counterEffect.Play();
    void PlayTitleEffect() => _titleEffect.Play();

    async Task DeactivateLater()
    {
        _hideTimer = CancellationTokenSource.CreateLinkedTokenSource(DisableToken);
        await Wait.Seconds(DeactivateDelay, _hideTimer.Token);
        Active = false;
    }

    /// <summary>Sends the signals that switch from one animation to the next.</summary>
    /// <param name="BeforeHideSeconds">The time left at which the view begins to hurry.</param>
    readonly record struct AnimatorWrapper(StateMachine Animator, float BeforeHideSeconds)
    {
        public const string SHOW = "Show", HIDE = "Hide", BEFORE_HIDE = "BeforeHide";

        public void SetShowTrigger()
        {
            Animator.Signal(SHOW);
            // An unused signal stays set, and would let the view hurry although the time has started again.
            Animator.ClearSignal(BEFORE_HIDE);
        }

        public void SetHideTrigger() => Animator.Signal(HIDE);

        public void SetTimeLeft(float seconds)
        {
            if (seconds <= BeforeHideSeconds)
                Animator.Signal(BEFORE_HIDE);
        }
    }
}
