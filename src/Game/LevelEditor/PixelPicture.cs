using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace LevelEditor;

/// <summary>A small picture that is drawn pixel by pixel. Row 0 is the lowest.</summary>
public sealed class PixelPicture(int width, int height) : Picture
{
    static readonly SKSamplingOptions Sharp = new(SKFilterMode.Nearest), Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static readonly SKPaint Paint = new();

    readonly SKColor[] _pixels = new SKColor[width * height];

    /// <summary>The pixels as an image for drawing; null until it is needed, and after a change.</summary>
    SKImage? _image;

    public override Vector2 Size => new(width, height);
    public override bool HasOwnColors => true;

    /// <summary>
    /// The colour of a pixel. Outside of the picture, reading returns an empty colour and writing does nothing.
    /// </summary>
    public SKColor this[int x, int y]
    {
        get => IsInside(x, y) ? _pixels[y * width + x] : SKColor.Empty;
        set
        {
            if (IsInside(x, y))
                (_pixels[y * width + x], _image) = (value, null);
        }
    }

    /// <summary>Reads a picture from a file; null if the file isn't a picture.</summary>
    public static PixelPicture? Read(string path)
    {
        using var file = SKBitmap.Decode(path);
        if (file is null)
            return null;
        var picture = new PixelPicture(file.Width, file.Height);
        for (var y = 0; y < file.Height; y++)
            for (var x = 0; x < file.Width; x++)
                picture[x, y] = file.GetPixel(x, file.Height - 1 - y);
        return picture;
    }

    public byte[] ToPng() => ToImage().Encode(SKEncodedImageFormat.Png, quality: 100).ToArray();

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        Paint.Color = Color.White.WithAlpha(tint.A);
        canvas.DrawImage(_image ??= ToImage(), to, canvas.TotalMatrix.ScaleX * to.Width >= width ? Sharp : Smooth, Paint);
    }

    bool IsInside(int x, int y) => x >= 0 && x < width && y >= 0 && y < height;

    SKImage ToImage()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                bitmap.SetPixel(x, height - 1 - y, this[x, y]);
        return SKImage.FromBitmap(bitmap);
    }
}
