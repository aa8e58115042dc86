using SkiaSharp;

namespace Engine.Text;

/// <summary>
/// Sets the colour of letters. Skia makes light letters bolder and dark ones thinner, so that one font would have two
/// weights in a game with two themes. It does so by the colour of the paint, not by that of a shader; so the colour is
/// set as a shader, made from a single pixel.
/// </summary>
static class Ink
{
    static readonly Recent<SKColor, SKShader> Pixels = new(max: 128);

    public static void SetColor(SKPaint paint, Color color)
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
