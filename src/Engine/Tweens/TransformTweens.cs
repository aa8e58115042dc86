using System.Numerics;

namespace Engine.Tweens;

/// <summary>
/// Tweens of the position, rotation and scale of an object. <see cref="Tween.EndAll"/> finds them by the object's transform.
/// </summary>
public static class TransformTweens
{
    extension(Transform transform)
    {
        public Tween TweenPosition(Vector3 end, float seconds) =>
            Tween.Vector(() => transform.Position, value => transform.Position = value, end, seconds).Of(transform);

        public Tween TweenLocalPosition(Vector3 end, float seconds) =>
            Tween.Vector(() => transform.LocalPosition, value => transform.LocalPosition = value, end, seconds).Of(transform);

        public Tween TweenScale(Vector3 end, float seconds) =>
            Tween.Vector(() => transform.LocalScale, value => transform.LocalScale = value, end, seconds).Of(transform);

        /// <summary>Tweens to the same scale on all axes.</summary>
        public Tween TweenScale(float end, float seconds) => transform.TweenScale(new Vector3(end), seconds);

        /// <summary>Tweens the rotation on the shortest way.</summary>
        public Tween TweenLocalRotation(Quaternion end, float seconds) =>
            Tween.Rotation(() => transform.LocalRotation, value => transform.LocalRotation = value, end, seconds).Of(transform);

        /// <summary>Shakes the object around its position.</summary>
        /// <param name="seconds">The duration.</param>
        /// <param name="strength">The widest swing along each axis.</param>
        /// <param name="vibrato">The number of swings per second.</param>
        /// <param name="randomness">How far a swing may deviate from the opposite of the previous one, in degrees.</param>
        public Tween ShakePosition(float seconds, Vector3 strength, int vibrato = 10, float randomness = 90)
        {
            var swings = Swings.AtRandom(strength, vibrato * seconds, randomness);
            return Tween.Around(() => transform.LocalPosition, value => transform.LocalPosition = value, seconds,
                (start, share) => start + swings.At(share)).Ease(Ease.Linear).Of(transform);
        }

        /// <summary>Shakes the rotation like <see cref="ShakePosition"/>; the strength is in degrees about each axis.</summary>
        public Tween ShakeRotation(float seconds, Vector3 strength, int vibrato = 10, float randomness = 90)
        {
            var swings = Swings.AtRandom(strength, vibrato * seconds, randomness);
            return Tween.Around(() => transform.LocalRotation, value => transform.LocalRotation = value, seconds,
                (start, share) => start * Maths.FromEuler(swings.At(share))).Ease(Ease.Linear).Of(transform);
        }

        /// <summary>Scales the object with a sudden swing, which fades out around the original scale.</summary>
        /// <param name="by">What the first swing adds to the scale.</param>
        /// <param name="seconds">The duration.</param>
        /// <param name="vibrato">The number of swings per second.</param>
        /// <param name="elasticity">How far it swings back below the original scale, from 0 to 1.</param>
        public Tween PunchScale(Vector3 by, float seconds, int vibrato = 10, float elasticity = 1)
        {
            var swings = Swings.ToAndFro(by, vibrato * seconds, elasticity);
            return Tween.Around(() => transform.LocalScale, value => transform.LocalScale = value, seconds,
                (start, share) => start + swings.At(share)).Of(transform);
        }
    }
}
