using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The dark ground around a river of lava, for a river that moves.</summary>
public sealed class LavaGround : Graphic, ISurfaced
{
    public Surface Surface => LavaRiver.Shore;

    protected override bool IsOpaque => true;

    protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillRounded(SKRect.Create(size), 0, Surface.Color.Now);
}

/// <summary>Lets whatever is on the river come out of the dark at its upper end, and go back into it at the lower one.</summary>
public sealed class LavaHaze : Graphic
{
    public const float Height = 130;

    const float Upper = 36;

    /// <summary>How far up it reaches from the lower end.</summary>
    public float Lower { get; set => Redrawing.Set(ref field, value); } = Height;

    static readonly SKPaint Paint = new();
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    static readonly SKImage Ramp = MakeRamp(DesignToken.At("lava.ground"));

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.DrawImage(Ramp, SKRect.Create(size.Width, Upper), Smooth, Paint);
        canvas.Scale(1, -1, 0, size.Height / 2);
        canvas.DrawImage(Ramp, SKRect.Create(size.Width, Lower), Smooth, Paint);
    }

    static SKImage MakeRamp(Color color)
    {
        const int steps = 64;
        using var bitmap = new SKBitmap(1, steps);
        for (var i = 0; i < steps; i++)
            bitmap.SetPixel(0, i, color.WithAlpha(1 - i / (steps - 1f)));
        return SKImage.FromBitmap(bitmap);
    }
}

/// <summary>A bank with a soft edge, seen from the river.</summary>
public sealed class LavaBank : Graphic
{
    /// <summary>How much lower its ends are than its middle.</summary>
    const float Bend = 60;

    static readonly Color Earth = DesignToken.At("lava.ground");
    static readonly SKPaint Paint = new() { IsAntialias = true, Color = Earth };

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        using var pen = new SKPathBuilder();
        pen.MoveTo(0, Bend);
        pen.QuadTo(size.Width / 2, -Bend, size.Width, Bend);
        pen.LineTo(size.Width, size.Height);
        pen.LineTo(0, size.Height);
        using var bank = pen.Detach();
        canvas.DrawPath(bank, Paint);
    }
}

/// <summary>Something that glows on the lava.</summary>
public sealed class LavaBubble : Graphic
{
    static readonly Color Glow = DesignToken.At("lava.glow");

    protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillCircle(size.Width / 2, size.Height / 2, size.Width / 2, Glow);
}
