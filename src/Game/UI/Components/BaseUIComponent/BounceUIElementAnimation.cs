using System.Numerics;
using Engine;
using Engine.Tweens;

namespace UI.Components.BaseUIComponent;

/// <summary>
/// Scales its target up and back once for each call of <see cref="BounceAsync"/>. Times are in seconds. Meant for new screens;
/// the game doesn't use it yet.
/// </summary>
public sealed class BounceUIElementAnimation : BehaviourAnimation
{
    Tween? _bounceTween;
    Vector2 _beforeBounceScale;

    public Transform? Target { get; init; }
    public bool UseUnscaledTime { get; init; }

    /// <summary>The duration of the whole bounce, up and back.</summary>
    public float BounceDuration { get; init; } = 0.2f;

    public float BounceDelay { get; init; }
    public float BouncePeakValue { get; init; } = 1.2f;
    public Curve BounceCurve { get; init; } = Curve.Linear;

    /// <param name="onPeakBounce">Called at the peak, or at once if a bounce is already playing and isn't restarted.</param>
    /// <param name="force">Whether to restart a bounce that is already playing.</param>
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

        // The first loop ends at the peak, the second one back at the start.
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
        // Another bounce may have started meanwhile. A disabled element keeps its scale until ResetToBeforeBounce is called.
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

    /// <summary>
    /// Restores the target's scale from before the last bounce. Only x and y are remembered; z becomes 0, which has no effect
    /// on a flat element.
    /// </summary>
    public void ResetToBeforeBounce() => Target?.LocalScale = new(_beforeBounceScale, z: 0);
}
