using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Fades the river, and everything on it, into the dark ground at the upper and the lower end.</summary>
public sealed class LavaHaze : Graphic
{
    public const float Height = 130;

    const float UpperHeight = 36;

    static readonly SKPaint Paint = new();
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    static readonly SKImage Ramp = MakeRamp(DesignToken.At("lava.ground"));

    /// <summary>The height of the haze at the lower end, in canvas units.</summary>
    public float Lower { get; set => Redrawing.Set(ref field, value); } = Height;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.DrawImage(Ramp, SKRect.Create(size.Width, UpperHeight), Smooth, Paint);
        canvas.Scale(1, -1, 0, size.Height / 2);
        canvas.DrawImage(Ramp, SKRect.Create(size.Width, Lower), Smooth, Paint);
    }

    static SKImage MakeRamp(Color color)
    {
        const int Steps = 64;
        using var bitmap = new SKBitmap(1, Steps);
        for (var i = 0; i < Steps; i++)
            bitmap.SetPixel(0, i, color.WithAlpha(1 - i / (Steps - 1f)));
        return SKImage.FromBitmap(bitmap);
    }
}
