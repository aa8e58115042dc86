using Engine.Interface;
using Engine.Tweens;

namespace UI.Components;

/// <summary>How something draws the player's eye.</summary>
static class AttentionPulse
{
    extension(RectTransform target)
    {
        /// <summary>
        /// Shrinks and swells it twice. An ease of the whole gives it its beat: quick at first, and then it rests. It waits for
        /// a player who looks elsewhere.
        /// </summary>
        public TweenSequence PulseForAttention(float least, float most)
        {
            target.MovesAlone = true;
            var pulse = new TweenSequence()
                .Append(target.TweenScale(least, 0.9f))
                .Append(target.TweenScale(most, 0.6f))
                .Append(target.TweenScale(least, 0.9f))
                .Append(target.TweenScale(most, 0.6f))
                .Append(target.TweenScale(1, 0.9f));
            pulse.WhileFocused();
            return pulse;
        }
    }
}
