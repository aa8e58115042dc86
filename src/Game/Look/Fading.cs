using Engine.Interface;
using Engine.Tweens;

namespace Look;

/// <summary>Lets what a group holds fade in, at the speed of the game's screens unless told otherwise.</summary>
public static class Fading
{
    static readonly Motion Usual = Motion.Of("fade");

    extension(CanvasGroup group)
    {
        /// <summary>Lets all of it come into sight, as screens do.</summary>
        public void FadeIn() => group.FadeIn(Usual.Seconds);

        public void FadeIn(float seconds)
        {
            group.Alpha = 0;
            group.TweenAlpha(1, seconds).Real().LinkTo(group);
        }
    }
}
