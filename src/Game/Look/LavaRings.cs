using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The rings around something that has fallen into the lava. Its rectangle is the thing's; the lava stands at the lower edge.</summary>
public sealed class LavaRings : Graphic
{
    /// <summary>Half widths and half heights, as shares of the thing's width.</summary>
    const float OuterWidth = 0.88f, OuterHeight = 0.25f, InnerWidth = 0.65f, InnerHeight = 0.17f;

    /// <summary>Of the inner ring.</summary>
    const float Strength = 1.3f;

    static readonly Color Glow = DesignToken.At("lava.glow");
    static readonly SKPaint Paint = new() { IsAntialias = true };

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        FillOval(OuterWidth, OuterHeight, Glow);
        FillOval(InnerWidth, InnerHeight, Glow.Faded(Strength));

        void FillOval(float width, float height, Color color)
        {
            Paint.Color = color;
            canvas.DrawOval(size.Width / 2, size.Height, width * size.Width, height * size.Width, Paint);
        }
    }
}

/// <summary>The light line where the lava touches it, in front of the thing.</summary>
public sealed class LavaShore : Graphic
{
    /// <summary>Shares of the thing's width.</summary>
    const float LineWidth = 0.032f, Depth = 0.13f;

    static readonly Color Light = DesignToken.At("color.brand.halo");

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var depth = Depth * size.Width;
        using var pen = new SKPathBuilder();
        pen.MoveTo(0, size.Height - depth);
        pen.CubicTo(size.Width * 0.08f, size.Height + depth * 0.4f, size.Width * 0.92f, size.Height + depth * 0.4f, size.Width, size.Height - depth);
        using var line = pen.Detach();
        canvas.DrawLine(line, LineWidth * size.Width, Light);
    }
}
