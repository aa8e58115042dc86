using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace LevelEditor;

/// <summary>A small picture that is drawn pixel by pixel. Row 0 is the lowest.</summary>
public sealed class PixelPicture(SKBitmap pixels) : Picture
{
    static readonly SKSamplingOptions Sharp = new(SKFilterMode.Nearest), Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static readonly SKPaint Paint = new();

    /// <summary>The pixels as an image for drawing; null until it is needed, and after a change.</summary>
    SKImage? _image;

    /// <summary>Creates a transparent picture.</summary>
    public PixelPicture(int width, int height)
        : this(new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), SKBitmapAllocFlags.ZeroPixels)) { }

    public override Vector2 Size => new(pixels.Width, pixels.Height);
    public override bool HasOwnColors => true;

    /// <summary>
    /// The colour of a pixel. Outside of the picture, reading returns an empty colour and writing does nothing.
    /// </summary>
    public SKColor this[int x, int y]
    {
        get => IsInside(x, y) ? pixels.GetPixel(x, pixels.Height - 1 - y) : SKColor.Empty;
        set
        {
            if (!IsInside(x, y))
                return;
            // SetPixel takes ten times as long.
            pixels.Erase(value, SKRectI.Create(x, pixels.Height - 1 - y, 1, 1));
            _image = null;
        }
    }

    public byte[] ToPng() => pixels.Encode(SKEncodedImageFormat.Png, quality: 100).ToArray();

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        Paint.Color = Color.White.WithAlpha(tint.A);
        canvas.DrawImage(_image ??= SKImage.FromBitmap(pixels), to, canvas.TotalMatrix.ScaleX * to.Width >= pixels.Width ? Sharp : Smooth, Paint);
    }

    bool IsInside(int x, int y) => x >= 0 && x < pixels.Width && y >= 0 && y < pixels.Height;
}
