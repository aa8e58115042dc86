using Engine.Interface;
using Engine.Tweens;

namespace Look;

/// <summary>Fades canvas groups in and out.</summary>
public static class Fading
{
    static readonly Motion Usual = Motion.Of("fade");

    extension(CanvasGroup group)
    {
        /// <summary>Fades the group in, within the time that the game's screens take.</summary>
        public void FadeIn() => group.FadeIn(Usual.Seconds);

        public void FadeIn(float seconds)
        {
            group.Alpha = 0;
            group.TweenAlpha(1, seconds).Real().LinkTo(group);
        }

        /// <summary>
        /// Fades the group from its current opacity to this one, within the time that the game's screens take. Ends any fade that is still
        /// running.
        /// </summary>
        public Tween FadeTo(float alpha)
        {
            Tween.EndAll(group);
            return group.TweenAlpha(alpha, Usual.Seconds).Real().LinkTo(group);
        }
    }
}
