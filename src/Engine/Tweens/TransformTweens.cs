using System.Numerics;

namespace Engine.Tweens;

/// <summary>Tweens of where an object stands. <see cref="Tween.EndAll"/> finds them by its transform.</summary>
public static class TransformTweens
{
    extension(Transform transform)
    {
        public Tween TweenPosition(Vector3 end, float seconds) =>
            Tween.Vector(() => transform.Position, value => transform.Position = value, end, seconds).Of(transform);

        public Tween TweenLocalPosition(Vector3 end, float seconds) =>
            Tween.Vector(() => transform.LocalPosition, value => transform.LocalPosition = value, end, seconds).Of(transform);

        public Tween TweenLocalY(float end, float seconds) =>
            Tween.Float(() => transform.LocalPosition.Y, y => transform.LocalPosition = transform.LocalPosition with { Y = y }, end, seconds).Of(transform);

        public Tween TweenScale(Vector3 end, float seconds) =>
            Tween.Vector(() => transform.LocalScale, value => transform.LocalScale = value, end, seconds).Of(transform);

        /// <summary>To the same scale on all axes.</summary>
        public Tween TweenScale(float end, float seconds) => transform.TweenScale(new Vector3(end), seconds);

        /// <summary>Turns on the shortest way.</summary>
        public Tween TweenLocalRotation(Quaternion end, float seconds) =>
            Tween.Rotation(() => transform.LocalRotation, value => transform.LocalRotation = value, end, seconds).Of(transform);

        /// <summary>Trembles around the place and comes to rest there.</summary>
        /// <param name="seconds">How long.</param>
        /// <param name="strength">The widest swing along each axis.</param>
        /// <param name="vibrato">Swings a second.</param>
        /// <param name="randomness">How far a swing may turn away from the line of the one before, in degrees.</param>
        public Tween ShakePosition(float seconds, Vector3 strength, int vibrato = 10, float randomness = 90)
        {
            var swings = Swings.AtRandom(strength, vibrato * seconds, randomness);
            return Tween.Value(() => transform.LocalPosition, value => transform.LocalPosition = value, default, seconds,
                (from, _, share) => from + swings.At(share)).Ease(Ease.Linear).Of(transform);
        }

        /// <summary>Trembles like <see cref="ShakePosition"/>, in degrees about each axis.</summary>
        public Tween ShakeRotation(float seconds, Vector3 strength, int vibrato = 10, float randomness = 90)
        {
            var swings = Swings.AtRandom(strength, vibrato * seconds, randomness);
            return Tween.Value(() => transform.LocalRotation, value => transform.LocalRotation = value, Quaternion.Identity, seconds,
                (from, _, share) => from * Maths.FromEuler(swings.At(share))).Ease(Ease.Linear).Of(transform);
        }

        /// <summary>Swells as if struck, and swings back to its size.</summary>
        /// <param name="by">What the first swing adds to the scale.</param>
        /// <param name="seconds">How long.</param>
        /// <param name="vibrato">Swings a second.</param>
        /// <param name="elasticity">How far it swings below its size, from 0 to 1.</param>
        public Tween PunchScale(Vector3 by, float seconds, int vibrato = 10, float elasticity = 1)
        {
            var swings = Swings.ToAndFro(by, vibrato * seconds, elasticity);
            return Tween.Value(() => transform.LocalScale, value => transform.LocalScale = value, Vector3.One, seconds,
                (from, _, share) => from + swings.At(share)).Of(transform);
        }
    }
}
