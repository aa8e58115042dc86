using Engine.Interface;
using Look;
using SkiaSharp;
using UI.Components;

namespace UI.StandIn;

/// <summary>A line through words that don't hold. It lies over their whole place.</summary>
sealed class StrikeThrough(Label words) : Graphic
{
    const float Overhang = 22, Rise = 18, Width = 14;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var half = words.PreferredSize.X / 2 + Overhang;
        var (x, y) = (size.Width / 2, size.Height / 2);
        canvas.DrawStroke(x - half, y + Rise, x + half, y - Rise, Width, ButtonColors.Of(ColorStyleType.Hard).Face.Faded(Tint.A));
    }
}
