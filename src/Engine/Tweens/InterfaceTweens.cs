using System.Numerics;
using Engine.Interface;

namespace Engine.Tweens;

/// <summary>Tweens of rectangles and of what is drawn in them.</summary>
public static class InterfaceTweens
{
    extension(RectTransform rect)
    {
        public Tween TweenAnchoredPosition(Vector2 end, float seconds) =>
            Tween.Vector(() => rect.AnchoredPosition, value => rect.AnchoredPosition = value, end, seconds).Of(rect);

        public Tween TweenAnchoredX(float end, float seconds) =>
            Tween.Float(() => rect.AnchoredPosition.X, x => rect.AnchoredPosition = rect.AnchoredPosition with { X = x }, end, seconds).Of(rect);

        public Tween TweenAnchoredY(float end, float seconds) =>
            Tween.Float(() => rect.AnchoredPosition.Y, y => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y }, end, seconds).Of(rect);

        public Tween TweenSize(Vector2 end, float seconds) =>
            Tween.Vector(() => rect.Size, value => rect.Size = value, end, seconds).Of(rect);
    }

    extension(Graphic graphic)
    {
        public Tween TweenColor(Color end, float seconds) =>
            Tween.Color(() => graphic.Color, value => graphic.Color = value, end, seconds).Of(graphic);

        public Tween TweenAlpha(float end, float seconds) =>
            Tween.Float(() => graphic.Color.A, alpha => graphic.Color = graphic.Color.WithAlpha(alpha), end, seconds).Of(graphic);
    }

    extension(CanvasGroup group)
    {
        public Tween TweenAlpha(float end, float seconds) =>
            Tween.Float(() => group.Alpha, alpha => group.Alpha = alpha, end, seconds).Of(group);
    }

    extension(ScrollView view)
    {
        public Tween TweenPosition(float end, float seconds) =>
            Tween.Float(() => view.Position, position => view.Position = position, end, seconds).Of(view);
    }
}
