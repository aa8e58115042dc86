using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Draws a whole scene of this size, in canvas units.</summary>
delegate void DrawScene(SKCanvas canvas, SKSize size, bool isDark);

/// <summary>
/// A cached background. Drawing gradients over a whole window takes longer than drawing everything in front of them. So there is
/// a picture of the scene for each theme, until the size changes or newer scenes need the memory.
/// </summary>
sealed class KeptScene(DrawScene draw)
{
    /// <summary>
    /// The largest number of cached pictures: two screens in both themes, as needed while the theme is being switched.
    /// </summary>
    const int MaxPictures = 4;

    static readonly List<(KeptScene Scene, bool IsDark, SKImage Picture)> Kept = [];
    static readonly SKPaint Paint = new();
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    public void Draw(SKCanvas canvas, SKSize size)
    {
        if (Theme.Darkness < 1)
            Draw(canvas, size, isDark: false, opacity: 1);
        if (Theme.Darkness > 0)
            Draw(canvas, size, isDark: true, Theme.Darkness);
    }

    void Draw(SKCanvas canvas, SKSize size, bool isDark, float opacity)
    {
        Paint.Color = Color.White.WithAlpha(opacity);
        canvas.DrawImage(PictureFor(size, isDark), SKRect.Create(size), Smooth, Paint);
    }

    SKImage PictureFor(SKSize size, bool isDark)
    {
        var pixels = new SKSizeI(Maths.Round(size.Width * Canvas.PixelsPerUnit), Maths.Round(size.Height * Canvas.PixelsPerUnit));
        var index = Kept.FindIndex(kept => kept.Scene == this && kept.IsDark == isDark);
        if (index >= 0 && Kept[index].Picture.Info.Size == pixels)
            return Kept[index].Picture;

        // Removes this scene's picture of another size, or else the oldest picture.
        if (index >= 0 || Kept.Count == MaxPictures)
        {
            Kept[Math.Max(index, 0)].Picture.Dispose();
            Kept.RemoveAt(Math.Max(index, 0));
        }
        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height));
        surface.Canvas.Scale(pixels.Width / size.Width, pixels.Height / size.Height);
        draw(surface.Canvas, size, isDark);
        var picture = surface.Snapshot();
        Kept.Add((this, isDark, picture));
        return picture;
    }
}
