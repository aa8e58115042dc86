using Engine.Interface;
using Engine.Tweens;

namespace UI.Components;

/// <summary>Creates the tween that draws the player's attention to an element.</summary>
static class AttentionPulse
{
    extension(RectTransform target)
    {
        /// <summary>Shrinks and grows the target twice. The tween pauses while the window isn't focused.</summary>
        public TweenSequence PulseForAttention(float min, float max)
        {
            target.IsRedrawnAlone = true;
            var pulse = new TweenSequence()
                .Append(target.TweenScale(min, 0.9f))
                .Append(target.TweenScale(max, 0.6f))
                .Append(target.TweenScale(min, 0.9f))
                .Append(target.TweenScale(max, 0.6f))
                .Append(target.TweenScale(1, 0.9f));
            pulse.WhileFocused();
            return pulse;
        }
    }
}
