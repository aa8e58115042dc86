using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A bank with a soft edge, seen from the river, in the colour of its ground.</summary>
public sealed class LavaBank : Graphic
{
    /// <summary>How much lower its ends are than its middle.</summary>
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
