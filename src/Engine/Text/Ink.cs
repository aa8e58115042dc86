using SkiaSharp;

namespace Engine.Text;

/// <summary>
/// The colour of letters. Skia draws light ones bolder and dark ones thinner, and one font would have two weights in a game
/// with two themes. It goes by the paint's colour and can't tell that of a picture: so this is one, a single pixel large.
/// </summary>
static class Ink
{
    static readonly Recent<SKColor, SKShader> Pixels = new(most: 128);

    public static void Into(SKPaint paint, Color color)
    {
        paint.Shader = Pixels.Get(color.WithAlpha(1), MakePixel);
        paint.Color = Color.Black.WithAlpha(color.A);
    }

    static SKShader MakePixel(SKColor color)
    {
        using var pixel = SKSurface.Create(new SKImageInfo(1, 1));
        pixel.Canvas.Clear(color);
        using var picture = pixel.Snapshot();
        return picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp);
    }
}
