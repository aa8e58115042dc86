using Engine.Interface;
using Engine.Tweens;

namespace UI.Components;

/// <summary>Creates the tween that draws the player's attention to an element.</summary>
static class AttentionPulse
{
    const float ShrinkSeconds = 0.9f, GrowSeconds = 0.6f;

    extension(RectTransform target)
    {
        /// <summary>Shrinks and grows the target twice. The tween pauses while the window isn't focused.</summary>
        /// <param name="min">The scale of the shrunk target.</param>
        /// <param name="max">The scale of the grown target.</param>
        public TweenSequence PulseForAttention(float min, float max)
        {
            target.IsRedrawnAlone = true;
            var pulse = new TweenSequence()
                .Append(target.TweenScale(min, ShrinkSeconds))
                .Append(target.TweenScale(max, GrowSeconds))
                .Append(target.TweenScale(min, ShrinkSeconds))
                .Append(target.TweenScale(max, GrowSeconds))
                .Append(target.TweenScale(1, ShrinkSeconds));
            pulse.WhileFocused();
            return pulse;
        }
    }
}
