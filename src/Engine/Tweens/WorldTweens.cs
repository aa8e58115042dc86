using Engine.Drawing;

namespace Engine.Tweens;

/// <summary>Tweens of what is drawn in the world.</summary>
public static class WorldTweens
{
    extension(SpriteRenderer sprite)
    {
        public Tween TweenColor(Color end, float seconds) =>
            Tween.Color(() => sprite.Color, value => sprite.Color = value, end, seconds).Of(sprite);
    }
}
