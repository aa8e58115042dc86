using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A soft round light around something that the player should look at.</summary>
public sealed class Halo : Picture
{
    const float Strength = 0.6f;

    /// <summary>The colour of the light. It is golden in the light theme, where a pale light couldn't be seen.</summary>
    static readonly ThemeColor Light = new(DesignToken.At("color.brand.halo"), DesignToken.At("color.brand.gold"));

    public override Vector2 Size => Vector2.One;

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        var light = Light.Now;
        SKColor[] colors = [light.WithAlpha(Strength * tint.A), light.WithAlpha(0)];
        using var shader = SKShader.CreateRadialGradient(new(to.MidX, to.MidY), to.Width / 2, colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawRect(to, paint);
    }
}
