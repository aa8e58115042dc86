using System.Numerics;
using Engine;
using Engine.Tweens;

namespace Gameplay.Monobehaviors;

/// <summary>Moves its object up and down endlessly. No object of the game does so yet.</summary>
public sealed class PulseFlyingAnimation : Component
{
    Tween? _currentTween;

    public bool PlayOnStart { get; init; } = true;
    public Vector3 PulseInPositionOffset { get; init; } = new(0, 0.5f, 0);
    public Vector3 PulseOutPositionOffset { get; init; }

    /// <summary>The duration of the movement to <see cref="PulseInPositionOffset"/>, in seconds.</summary>
    public float PulseInDuration { get; init; } = 1;

    /// <summary>The duration of the movement to <see cref="PulseOutPositionOffset"/>, in seconds.</summary>
    public float PulseOutDuration { get; init; } = 1;

    public Curve PulseInCurve { get; init; } = Curve.Linear;
    public Curve PulseOutCurve { get; init; } = Curve.Linear;

    /// <summary>Starts to move the object up and down around its current position.</summary>
    public void Play()
    {
        Stop();
        var start = Transform.LocalPosition;
        _currentTween = new TweenSequence()
            .Append(Transform.TweenLocalPosition(start + PulseInPositionOffset, PulseInDuration).Ease(PulseInCurve))
            .Append(Transform.TweenLocalPosition(start + PulseOutPositionOffset, PulseOutDuration).Ease(PulseOutCurve))
            .Forever().LinkTo(this);
    }

    /// <summary>Stops the object at its current position.</summary>
    public void Stop() => _currentTween?.End();

    protected override void OnStarted()
    {
        if (PlayOnStart)
            Play();
    }
}
