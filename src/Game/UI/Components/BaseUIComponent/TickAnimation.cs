using Engine;
using Engine.Interface;
using Engine.Tweens;

namespace UI.Components.BaseUIComponent;

/// <summary>
/// A short animation to a peak and back, which a countdown plays at certain seconds. The countdown's text changes at the peak.
/// All times are in seconds. Meant for new screens; the game doesn't use it yet.
/// </summary>
public abstract record TickAnimation
{
    Tween? _tween;

    /// <summary>The animation plays at the seconds that are multiples of this number.</summary>
    public int PlayEverySeconds { get; init; } = 1;

    /// <summary>Returns whether the animation plays at this time. Times between two whole seconds never match.</summary>
    public bool IsValidSecond(double currentSeconds) => currentSeconds % PlayEverySeconds == 0;

    /// <summary>Plays the animation once, and ends an earlier run that is still playing.</summary>
    /// <param name="updateAction">Called at the peak, or at once if there is no target.</param>
    public abstract Task AnimateAsync(Action? updateAction = null, CancellationToken cancellationToken = default);

    public void Clear() => _tween?.End();

    private protected async Task Play(SceneObject target, Tween toPeak, Action? atPeak, float staySeconds, Tween back, CancellationToken cancellationToken)
    {
        Clear();
        _tween = new TweenSequence().Append(toPeak.Ease(Ease.Linear)).Call(() => atPeak?.Invoke()).Pause(staySeconds).Append(back.Ease(Ease.Linear))
            .LinkTo(target, LinkKind.EndWhenDisabled);
        try
        {
            await _tween.Done(cancellationToken);
        }
        catch (OperationCanceledException)
        {
            // The countdown has ended, which isn't an error.
        }
    }
}

/// <summary>Scales the target up for a moment. The game doesn't use it yet.</summary>
public sealed record BounceAnimation : TickAnimation
{
    public Transform? Target { get; init; }
    public float BounceInDelay { get; init; }
    public float BounceInDuration { get; init; } = 0.075f;
    public float BounceInStayDuration { get; init; } = 0.01f;
    public float BounceOutDuration { get; init; } = 0.075f;
    public float BounceInScaleEndValue { get; init; } = 1.15f;
    public float DefaultScaleValue { get; init; } = 1;

    public override Task AnimateAsync(Action? updateAction = null, CancellationToken cancellationToken = default)
    {
        if (Target != null)
            return Play(Target.Object, Target.TweenScale(BounceInScaleEndValue, BounceInDuration).Delay(BounceInDelay), updateAction,
                BounceInStayDuration, Target.TweenScale(DefaultScaleValue, BounceOutDuration), cancellationToken);
        updateAction?.Invoke();
        return Task.CompletedTask;
    }
}

/// <summary>Shows the target in another colour for a moment. The game doesn't use it yet.</summary>
public sealed record HighlightAnimation : TickAnimation
{
    public Graphic? Target { get; init; }
    public float ColorBounceInDelay { get; init; }
    public float ColorBounceInDuration { get; init; } = 0.075f;
    public float ColorBounceInStayDuration { get; init; } = 0.01f;
    public float ColorBounceOutDuration { get; init; } = 0.075f;
    public Color ColorBounceInEndValue { get; init; } = new(1, 0, 0);
    public Color DefaultColorValue { get; init; } = Color.White;

    public override Task AnimateAsync(Action? updateAction = null, CancellationToken cancellationToken = default)
    {
        if (Target != null)
            return Play(Target.Object, Target.TweenColor(ColorBounceInEndValue, ColorBounceInDuration).Delay(ColorBounceInDelay), updateAction,
                ColorBounceInStayDuration, Target.TweenColor(DefaultColorValue, ColorBounceOutDuration), cancellationToken);
        updateAction?.Invoke();
        return Task.CompletedTask;
    }
}
