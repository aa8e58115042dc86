using System.Numerics;
using Engine;
using Engine.Tweens;

namespace UI.Components.BaseUIComponent;

/// <summary>Lets the element jump up once when it is asked to. Times are in seconds.</summary>
public sealed class BounceUIElementAnimation : BehaviourAnimation
{
    Tween? _bounceTween;
    Vector2 _beforeBounceScale;

    public Transform? Target { get; init; }
    public bool UseUnscaledTime { get; init; }

    /// <summary>Up and back.</summary>
    public float BounceDuration { get; init; } = 0.2f;

    public float BounceDelay { get; init; }
    public float BouncePeakValue { get; init; } = 1.2f;
    public Curve BounceCurve { get; init; } = Curve.Linear;

    /// <param name="onPeakBounce">Called at the peak; at once when it is in the air already.</param>
    /// <param name="force">Begins anew instead.</param>
    public async Task BounceAsync(Action? onPeakBounce = null, bool force = false)
    {
        if (Target == null)
            return;
        if (_bounceTween is { IsOver: false } && !force)
        {
            onPeakBounce?.Invoke();
            return;
        }
        if (_bounceTween is { IsOver: false })
            ResetToBeforeBounce();
        ClearBehaviourAnimation();
        _beforeBounceScale = new(Target.LocalScale.X, Target.LocalScale.Y);

        var loops = 0;
        _bounceTween = Target.TweenScale(BouncePeakValue, BounceDuration / 2)
            .Delay(BounceDelay).Loops(2, LoopKind.BackAndForth).Ease(BounceCurve).Real(UseUnscaledTime)
            .LinkTo(this, LinkKind.EndWhenDisabled).LinkTo(Target.Object, LinkKind.EndWhenDisabled)
            .OnLoop(() =>
            {
                if (loops++ == 0)
                    onPeakBounce?.Invoke();
            });
        await _bounceTween;
        // Another one may have taken its place.
        if (!IsRunning || _bounceTween is { IsOver: false })
            return;
        ResetToBeforeBounce();
        ClearBehaviourAnimation();
    }

    public override void ClearBehaviourAnimation()
    {
        _bounceTween?.End();
        _bounceTween = null;
    }

    /// <summary>Gives the target back the scale that it had. It is flat: its depth has none.</summary>
    public void ResetToBeforeBounce() => Target?.LocalScale = new(_beforeBounceScale, 0);
}
