using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Text;
using SkiaSharp;

namespace Common;

/// <summary>
/// Colours a text of one line from one colour to another, in equal steps from letter to letter. The game has no such text yet.
/// </summary>
public sealed class TextGradient(Label text, Color from, Color to) : Component
{
    protected override void OnEnabled() => text.Face = new Letters(text, from, to);
    protected override void OnDisabled() => text.Face = null;

    sealed class Letters(Label text, Color from, Color to) : Picture
    {
        public override Vector2 Size => text.Rect.Size;

        public override void Draw(SKCanvas canvas, SKRect place, Color tint)
        {
            var (count, width) = (text.Text.Length, text.PreferredSize.X);
            if (count == 0)
                return;
            var shown = MathF.Min(width, place.Width);
            var left = place.Left + (place.Width - shown) * text.Align.Shares().X;
            float[] edges = [.. Enumerable.Range(0, count + 1).Select(i => TextLayout.Of(text.Text[..i], text.Style).Width / width)];
            SKColor[] colors = [.. Enumerable.Range(0, count + 1).Select(i => (SKColor)Color.Lerp(from, to, (float)i / count))];
            using var shader = SKShader.CreateLinearGradient(new(left, 0), new(left + shown, 0), colors, edges, SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawRect(place, paint);
        }
    }
}

/// <summary>Colours a text from its middle to its edge, so that it seems to glow. The game has no such text yet.</summary>
public sealed class TextRadialGradient(Label text, Color centerColor, Color edgeColor) : Component
{
    protected override void OnEnabled() => text.Face = new Disc(text, centerColor, edgeColor);
    protected override void OnDisabled() => text.Face = null;

    sealed class Disc(Label text, Color centerColor, Color edgeColor) : Picture
    {
        /// <summary>The radius for an empty text, as a gradient can't have the radius 0.</summary>
        const float MinRadius = 0.0001f;

        public override Vector2 Size => text.Rect.Size;

        public override void Draw(SKCanvas canvas, SKRect place, Color tint)
        {
            var shown = Vector2.Min(text.PreferredSize, new(place.Width, place.Height));
            var shares = text.Align.Shares();
            var middle = new SKPoint(
                place.Left + shown.X / 2 + (place.Width - shown.X) * shares.X, place.Top + shown.Y / 2 + (place.Height - shown.Y) * shares.Y);
            using var shader = SKShader.CreateRadialGradient(middle, MathF.Max(shown.Length() / 2, MinRadius), [centerColor, edgeColor], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawRect(place, paint);
        }
    }
}
