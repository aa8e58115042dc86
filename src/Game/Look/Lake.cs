using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A background with a lake: at dusk in the dark theme, and in the morning in the light one. The moon keeps its distance from the
/// window's upper edge, the water and the reeds keep theirs from the lower one, so a taller window shows more sky.
/// </summary>
public sealed class Lake : Graphic, ISurfaced
{
    /// <summary>Reeds move so slowly that more pictures a second would show nothing new.</summary>
    const int PicturesPerSecond = 15;

    static readonly KeptScene Scenery = new(LakeScenery.Draw);
    static readonly ThemeColor Shore = ThemeColor.At("scene", "shore");
    static readonly ThemeColor Sky = new(DesignToken.At("scene.dark.sky")[0], DesignToken.At("scene.light.sky")[0]);
    static readonly SKPaint Paint = new() { IsAntialias = true };

    /// <summary>
    /// Whether the reeds sway in the wind while the window has the focus. The area around them is then redrawn
    /// <see cref="PicturesPerSecond"/> times a second.
    /// </summary>
    public bool Sways { get; set; }

    public Surface Surface { get; } = Surface.Screen with { Color = Sky };

    protected override bool IsOpaque => true;

    protected override void OnFrame()
    {
        if (!Sways || !IsInSight || !App.Current.IsFocused || PictureAt(Time.RealNow) == PictureAt(Time.RealNow - Time.RealDelta))
            return;
        var reeds = Reed.AreaAtLeft;
        reeds.Offset(0, Rect.Size.Y - Canvas.DesignHeight);
        RedrawPart(reeds);
        reeds.Offset(Rect.Size.X - reeds.Width, 0);
        RedrawPart(reeds);

        static long PictureAt(double seconds) => (long)(seconds * PicturesPerSecond);
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        Scenery.Draw(canvas, size);
        canvas.Translate(0, size.Height - Canvas.DesignHeight);
        Reed.DrawAll(canvas, size.Width, Sways ? Time.RealNow : 0);
        Paint.Color = Shore.Now;
        using var shore = LakeScenery.MakeShore(size.Width);
        canvas.DrawPath(shore, Paint);
    }
}
