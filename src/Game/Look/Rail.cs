using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>What the blocks of the road map stand on: gold as far as the player has come.</summary>
public sealed class Rail : Image
{
    public const float Width = 20;

    static readonly Color Gold = DesignToken.At("color.brand.gold");
    static readonly ThemeColor Ahead = new(DesignToken.At("scene.dark.hills")[2], DesignToken.At("scene.light.hills")[2]);
    static readonly SKPaint Fading = new();

    public bool IsDone { get; set => Redrawing.Set(ref field, value); }

    /// <summary>Over these lengths its ends come out of nothing.</summary>
    public float SoftTop { get; init; }
    public float SoftBottom { get; init; }

    protected override Color UsualColor => IsDone ? Gold : Ahead.Now;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (SoftTop + SoftBottom == 0)
        {
            base.Draw(canvas, size);
            return;
        }
        var (nothing, height) = (Tint.WithAlpha(0), size.Height);
        using (Fading.Shader = SKShader.CreateLinearGradient(default, new(0, height), [nothing, Tint, Tint, nothing], [0, SoftTop / height, 1 - SoftBottom / height, 1], SKShaderTileMode.Clamp))
            canvas.DrawRect(SKRect.Create(size), Fading);
        Fading.Shader = null;
    }
}
