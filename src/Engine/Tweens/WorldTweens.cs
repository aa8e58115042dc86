using Engine.Drawing;

namespace Engine.Tweens;

/// <summary>Tweens of what is drawn in the world.</summary>
public static class WorldTweens
{
    extension(SpriteRenderer sprite)
    {
        public Tween TweenColor(Color end, float seconds) =>
            Tween.Color(() => sprite.Color, value => sprite.Color = value, end, seconds).Of(sprite);

        public Tween TweenAlpha(float end, float seconds) =>
            Tween.Float(() => sprite.Color.A, alpha => sprite.Color = sprite.Color.WithAlpha(alpha), end, seconds).Of(sprite);
    }

    extension(WorldLabel label)
    {
        public Tween TweenColor(Color end, float seconds) =>
            Tween.Color(() => label.Color, value => label.Color = value, end, seconds).Of(label);
    }
}
