using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A light that passes over something: clear but for a slanted band in the middle.</summary>
sealed class Glare : Picture
{
    const float Slant = 0.35f, HalfWidth = 0.12f;

    static readonly SKColor[] Colors = [Color.White.WithAlpha(0), Color.White.WithAlpha(0.8f), Color.White.WithAlpha(0)];

    public override Vector2 Size => Vector2.One;

    public override void Draw(SKCanvas canvas, SKRect to, Color tint) =>
        Draw(canvas, to, new(to.MidX, to.MidY), new(to.Width * HalfWidth, to.Height * Slant), SKBlendMode.SrcOver);

    /// <param name="middle">Of the band.</param>
    /// <param name="half">From there to where it ends.</param>
    public static void Draw(SKCanvas canvas, SKRect room, SKPoint middle, SKPoint half, SKBlendMode mode)
    {
        using var shader = SKShader.CreateLinearGradient(middle - half, middle + half, Colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        canvas.DrawRect(room, paint);
    }
}
