using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A slanted band of white light on a transparent ground, for a light that passes over something.</summary>
sealed class Glare : Picture
{
    /// <summary>The offset from the middle of the band to its edge, as shares of the picture's width and height.</summary>
    const float EdgeX = 0.12f, EdgeY = 0.35f;

    static readonly SKColor[] Colors = [Color.White.WithAlpha(0), Color.White.WithAlpha(0.8f), Color.White.WithAlpha(0)];

    public override Vector2 Size => Vector2.One;

    public override void Draw(SKCanvas canvas, SKRect to, Color tint) =>
        Draw(canvas, to, new(to.MidX, to.MidY), new(to.Width * EdgeX, to.Height * EdgeY), SKBlendMode.SrcOver);

    /// <param name="middle">The middle of the band.</param>
    /// <param name="half">The offset from the middle of the band to its edge.</param>
    public static void Draw(SKCanvas canvas, SKRect room, SKPoint middle, SKPoint half, SKBlendMode mode)
    {
        using var shader = SKShader.CreateLinearGradient(middle - half, middle + half, Colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        canvas.DrawRect(room, paint);
    }
}
