using SkiaSharp;

namespace Engine.Interface;

/// <summary>Clips its object and all children to the rectangle. The pointer doesn't hit the clipped parts either.</summary>
public sealed class Mask : UiComponent
{
    static readonly SKPaint Softening = new() { BlendMode = SKBlendMode.DstIn };
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    // Transparent at the top and opaque at the bottom.
    static readonly SKImage Ramp = MakeRamp();

    SKRoundRect? _rounded;

    public float CornerRadius { get; set => Redrawing.Set(ref field, value); }

    /// <summary>The length over which the content fades out towards the upper edge.</summary>
    public float SoftTop { get; set => Redrawing.Set(ref field, value); }

    /// <summary>The length over which the content fades out towards the lower edge.</summary>
    public float SoftBottom { get; set => Redrawing.Set(ref field, value); }

    internal bool IsSoft => SoftTop > 0 || SoftBottom > 0;

    internal void Clip(SKCanvas canvas, SKSize size)
    {
        if (CornerRadius <= 0)
        {
            // Clips to whole pixels. In a partly covered pixel, elements that cover each other would all be visible.
            canvas.ClipRect(SKRect.Create(size));
            return;
        }
        _rounded ??= new();
        _rounded.SetRect(SKRect.Create(size), CornerRadius, CornerRadius);
        canvas.ClipRoundRect(_rounded, antialias: true);
    }

    internal void Soften(SKCanvas canvas, SKSize size)
    {
        // The ramps start one pixel further out. A pixel that they covered only partly would keep some
        // of its content and show as a bright line.
        var pixel = 1 / canvas.TotalMatrix.MapRadius(1);
        var opening = SKRect.Inflate(SKRect.Create(size), pixel, pixel);
        if (SoftTop > 0)
            canvas.DrawImage(Ramp, opening with { Bottom = opening.Top + pixel + SoftTop }, Smooth, Softening);
        if (SoftBottom <= 0)
            return;
        // Mirrors the canvas at the lower edge: the ramp is drawn below it, but appears above it and fades out downwards.
        canvas.Scale(1, -1, 0, opening.Bottom);
        canvas.DrawImage(Ramp, opening with { Top = opening.Bottom, Bottom = opening.Bottom + pixel + SoftBottom }, Smooth, Softening);
    }

    static SKImage MakeRamp()
    {
        const int Steps = 64;
        using var bitmap = new SKBitmap(1, Steps);
        for (var i = 0; i < Steps; i++)
            bitmap.SetPixel(0, i, Color.Black.WithAlpha(Curve.EaseInOut.Evaluate(i / (Steps - 1f))));
        return SKImage.FromBitmap(bitmap);
    }
}
