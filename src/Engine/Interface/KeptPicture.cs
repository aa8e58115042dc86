using System.Numerics;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// Caches the pixels of another picture, for pictures that are shown many times and moving. Copying the pixels takes an eighth of
/// the time of drawing the shapes.
/// </summary>
public sealed class KeptPicture(Picture picture) : Picture
{
    /// <summary>The maximum number of cached images, for all pictures together.</summary>
    const int MaxPictures = 100;

    /// <summary>The factor above which enlarged pixels look coarse, so that an image of twice the resolution is used.</summary>
    const float MaxStretch = 1.2f;

    static readonly List<(KeptPicture Owner, SKSizeI Size, SKImage Pixels)> Kept = [];
    static readonly SKPaint Paint = new();
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    public override Vector2 Size => picture.Size;
    public override bool HasOwnColors => true;

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        Paint.Color = Color.White.WithAlpha(tint.A);
        canvas.DrawImage(FindPixels(canvas, to), to, Smooth, Paint);
    }

    SKImage FindPixels(SKCanvas canvas, SKRect to)
    {
        var unit = Canvas.PixelsPerUnit;
        var matrix = canvas.TotalMatrix;
        var scaleX = new Vector2(matrix.ScaleX, matrix.SkewY).Length();
        var scaleY = new Vector2(matrix.SkewX, matrix.ScaleY).Length();
        var zoom = MathF.Max(scaleX, scaleY) / unit;
        // Without any zoom, the image has exactly the pixels of the window.
        var scale = unit * MathF.Pow(2, MathF.Max(0, MathF.Ceiling(MathF.Log2(zoom / MaxStretch))));
        var size = new SKSizeI(Math.Max(1, Maths.Round(to.Width * scale)), Math.Max(1, Maths.Round(to.Height * scale)));

        for (var i = Kept.Count - 1; i >= 0; i--)
            if (Kept[i].Owner == this && Kept[i].Size == size)
                return Kept[i].Pixels;
        if (Kept.Count == MaxPictures)
        {
            Kept[0].Pixels.Dispose();
            Kept.RemoveAt(0);
        }
        var pixels = DrawPixels(size);
        Kept.Add((this, size, pixels));
        return pixels;
    }

    SKImage DrawPixels(SKSizeI size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        picture.Draw(surface.Canvas, SKRect.Create(size.Width, size.Height), Color.White);
        return surface.Snapshot();
    }
}
