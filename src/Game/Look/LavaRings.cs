using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The glowing rings around an object that sinks into the lava. They have the object's rectangle, with the surface of the lava at
/// its lower edge.
/// </summary>
public sealed class LavaRings : Graphic
{
    /// <summary>The half widths and half heights of the rings, as shares of the object's width.</summary>
    const float OuterWidth = 0.88f, OuterHeight = 0.25f, InnerWidth = 0.65f, InnerHeight = 0.17f;

    /// <summary>The opacity of the inner ring relative to that of the outer one.</summary>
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

/// <summary>The light line where the lava touches an object that sinks into it. It is drawn in front of the object.</summary>
public sealed class LavaShore : Graphic
{
    /// <summary>
    /// The width of the line, and how far its ends are above the object's lower edge, as shares of the object's width.
    /// </summary>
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
