using System.Numerics;
using Engine;
using Engine.Tweens;

namespace Gameplay.Monobehaviors;

/// <summary>How something shakes on the board that an arrow has hit.</summary>
static class HitShake
{
    /// <summary>To and fro on a line, and back to the middle of its parent.</summary>
    /// <param name="swing">The farthest point.</param>
    /// <param name="seconds">How long, but for the last move.</param>
    /// <param name="vibrato">How many moves lead there.</param>
    public static Tween ShakeAlong(this Transform thing, Vector3 swing, float seconds, int vibrato, Easing ease)
    {
        Tween.EndAll(thing);
        thing.LocalPosition = Vector3.Zero;
        var shake = new TweenSequence();
        for (var i = 0; i < vibrato; i++)
            shake.Append(MoveTo(swing * MathF.Sin(MathF.Tau * i / vibrato)));
        return shake.Append(MoveTo(Vector3.Zero));

        Tween MoveTo(Vector3 place) => thing.TweenLocalPosition(place, seconds / vibrato).Ease(ease);
    }
}
