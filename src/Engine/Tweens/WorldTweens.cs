using Engine.Drawing;

namespace Engine.Tweens;

/// <summary>Tweens of what is drawn in the world, and of who sees it.</summary>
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

    extension(Camera camera)
    {
        public Tween TweenZoom(float end, float seconds) =>
            Tween.Float(() => camera.Zoom, zoom => camera.Zoom = zoom, end, seconds).Of(camera);

        public Tween TweenBackground(Color end, float seconds) =>
            Tween.Color(() => camera.Background, value => camera.Background = value, end, seconds).Of(camera);
    }
}
