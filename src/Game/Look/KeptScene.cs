using Engine;
using SkiaSharp;

namespace Look;

/// <summary>Draws a whole scene, in canvas units.</summary>
delegate void DrawScene(SKCanvas canvas, SKSize size, bool isDark);

/// <summary>
/// A scene as large as the window. It takes too long to be drawn for every picture, so there is one of each theme until the
/// window has another size.
/// </summary>
sealed class KeptScene(DrawScene draw)
{
    static readonly SKPaint Paint = new();
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    SKImage? _light, _dark;

    public void Draw(SKCanvas canvas, SKSize size)
    {
        if (Theme.Darkness < 1)
            Show(ref _light, isDark: false, opacity: 1);
        if (Theme.Darkness > 0)
            Show(ref _dark, isDark: true, Theme.Darkness);

        void Show(ref SKImage? scene, bool isDark, float opacity)
        {
            if (scene?.Width != Display.Width || scene.Height != Display.Height)
            {
                scene?.Dispose();
                scene = Make(size, isDark);
            }
            Paint.Color = Color.White.WithAlpha(opacity);
            canvas.DrawImage(scene, SKRect.Create(size), Smooth, Paint);
        }
    }

    SKImage Make(SKSize size, bool isDark)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Display.Width, Display.Height));
        surface.Canvas.Scale(Display.Width / size.Width, Display.Height / size.Height);
        draw(surface.Canvas, size, isDark);
        return surface.Snapshot();
    }
}
