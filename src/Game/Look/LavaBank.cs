using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A bank of the lava river with a curved upper edge, in the colour of the surface that it lies on.</summary>
public sealed class LavaBank : Graphic
{
    /// <summary>How much lower the ends of the edge are than its middle, in canvas units.</summary>
    const float Bend = 60;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        using var pen = new SKPathBuilder();
        pen.MoveTo(0, Bend);
        pen.QuadTo(size.Width / 2, -Bend, size.Width, Bend);
        pen.LineTo(size.Width, size.Height);
        pen.LineTo(0, size.Height);
        using var bank = pen.Detach();
        canvas.FillPath(bank, Surface.Below(this).Color.Now);
    }
}
