using System.Numerics;
using Engine;
using Engine.Tweens;

namespace Gameplay.Monobehaviors;

/// <summary>Shakes objects on the board that an arrow has hit.</summary>
static class HitShake
{
    /// <summary>Shakes an object back and forth along a line, and returns it to its parent's origin.</summary>
    /// <param name="swing">The largest displacement from the origin.</param>
    /// <param name="seconds">The duration, without the last movement back to the origin.</param>
    /// <param name="vibrato">The number of points of a single sine wave that the object moves through.</param>
    public static Tween ShakeAlong(this Transform transform, Vector3 swing, float seconds, int vibrato, Easing ease)
    {
        Tween.EndAll(transform);
        transform.LocalPosition = Vector3.Zero;
        var shake = new TweenSequence();
        for (var i = 0; i < vibrato; i++)
            shake.Append(MoveTo(swing * MathF.Sin(MathF.Tau * i / vibrato)));
        return shake.Append(MoveTo(Vector3.Zero));

        Tween MoveTo(Vector3 position) => transform.TweenLocalPosition(position, seconds / vibrato).Ease(ease);
    }
}
