using Engine;
using Engine.Drawing;
using SkiaSharp;

namespace Look;

/// <summary>Draws a dot on each cell in the whole view of a camera that looks straight down.</summary>
public sealed class EndlessDots : Drawable
{
    /// <summary>
    /// The distance from the object to the edge of the drawn area, in cells: more than the camera over a small board sees.
    /// </summary>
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
