using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A line behind the levels of the road map. A second, golden one lies on it, and covers the part that the player has passed.
/// </summary>
public sealed class Rail : Image
{
    public const float Width = 20;

    static readonly Color Gold = DesignToken.At("color.brand.gold");

    /// <summary>The colour of the part ahead of the player: that of the nearest hills at the lake.</summary>
    static readonly ThemeColor Ahead = new(DesignToken.At("scene.dark.hills")[2], DesignToken.At("scene.light.hills")[2]);
    static readonly SKPaint Fading = new();

    /// <summary>Whether this is the golden line.</summary>
    public bool IsDone { get; set => Redrawing.Set(ref field, value); }

    /// <summary>The length over which the upper end fades out, in canvas units.</summary>
    public float SoftTop { get; init; }

    /// <summary>The length over which the lower end fades out, in canvas units.</summary>
    public float SoftBottom { get; init; }

    protected override Color DefaultColor => IsDone ? Gold : Ahead.Now;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (SoftTop + SoftBottom == 0)
        {
            // An image without a picture is a plain rectangle.
            base.Draw(canvas, size);
            return;
        }
        var transparent = Tint.WithAlpha(0);
        SKColor[] colors = [transparent, Tint, Tint, transparent];
        float[] stops = [0, SoftTop / size.Height, 1 - SoftBottom / size.Height, 1];
        using var gradient = SKShader.CreateLinearGradient(default, new(0, size.Height), colors, stops, SKShaderTileMode.Clamp);
        Fading.Shader = gradient;
        canvas.DrawRect(SKRect.Create(size), Fading);
        Fading.Shader = null;
    }
}
