using Engine;
using Engine.Drawing;
using SkiaSharp;

namespace Look;

/// <summary>A dot on each cell around its object, as far as a camera sees that looks straight down.</summary>
public sealed class EndlessDots : Drawable
{
    /// <summary>In cells; nobody sees more from above a small board.</summary>
    const float Reach = 20;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    public EndlessDots() => SortingOrder = BoardLayers.Dot;

    protected override Box Measure() => Box.Empty.With(Transform.Position).Grown(Reach);

    protected override void Draw(SKCanvas canvas, in View view)
    {
        var (cell, origin) = (view.PixelsPerUnit, view.ToPixels(Transform.Position));
        Paint.Color = Theme.Dot.Now;
        for (var x = origin.X % cell; x < view.Size.X + cell; x += cell)
            for (var y = origin.Y % cell; y < view.Size.Y + cell; y += cell)
                canvas.DrawCircle(x, y, ArrowShapes.DotRadius * cell, Paint);
    }
}
