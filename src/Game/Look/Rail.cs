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

    /// <summary>Over this length its upper end comes out of nothing.</summary>
    public float SoftTop { get; init; }

    protected override Color UsualColor => IsDone ? Gold : Ahead.Now;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (SoftTop == 0)
        {
            base.Draw(canvas, size);
            return;
        }
        using (Fading.Shader = SKShader.CreateLinearGradient(default, new(0, SoftTop), [Tint.WithAlpha(0), Tint], SKShaderTileMode.Clamp))
            canvas.DrawRect(SKRect.Create(size), Fading);
        Fading.Shader = null;
    }
}
