using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A line through a text that no longer applies, such as an earlier price. It must have the same place as the text.
/// </summary>
public sealed class StrikeThrough(Label words) : Graphic
{
    // As shares of the font size.
    const float Overhang = 0.23f, Rise = 0.19f, Width = 0.145f;

    protected override Color DefaultColor => ButtonColors.Of(ColorStyleType.Hard).Face;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var half = words.PreferredSize.X / 2 + Overhang * words.FontSize;
        var rise = Rise * words.FontSize;
        var (x, y) = (size.Width / 2, size.Height / 2);
        canvas.DrawStroke(x - half, y + rise, x + half, y - rise, Width * words.FontSize, Tint);
    }
}
