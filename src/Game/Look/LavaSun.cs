using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The setting sun over the lava, with a halo, and barbs like short rays around its upper half. Both reach beyond its rectangle.
/// </summary>
public sealed class LavaSun : Graphic
{
    const int Barbs = 15;
    const float BarbsDegrees = 172, HaloOpacity = 0.16f;

    /// <summary>The radius of the halo, the ends of the barbs and their width, as shares of the sun's radius.</summary>
    const float Halo = 1.36f, BarbFrom = 1.46f, BarbTo = 1.62f, BarbWidth = 0.055f;

    static readonly Color Orange = DesignToken.At("lava.embers")[2], Light = DesignToken.At("lava.streaks")[1];

    protected override void Draw(SKCanvas canvas, SKSize size) => Draw(canvas, size.Width / 2, size.Height / 2, size.Width / 2);

    internal static void Draw(SKCanvas canvas, float x, float y, float radius)
    {
        canvas.FillCircle(x, y, Halo * radius, Orange.WithAlpha(HaloOpacity));
        canvas.FillCircle(x, y, radius, Orange);
        for (var i = 0; i < Barbs; i++)
        {
            var (sine, cosine) = MathF.SinCos((-90 + BarbsDegrees * (i / (Barbs - 1f) - 0.5f)) * MathF.PI / 180);
            var (from, to) = (BarbFrom * radius, BarbTo * radius);
            canvas.DrawStroke(x + from * cosine, y + from * sine, x + to * cosine, y + to * sine, BarbWidth * radius, Light);
        }
    }
}
