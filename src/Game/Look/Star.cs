using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A star that is lit once it has been won.</summary>
public sealed class Star : Image
{
    const float UnlitOpacity = 0.28f;

    static readonly SKPaint SilhouettePaint = new();

    public Star() => Picture = Pictures.Icon("star");

    public Star(float size) : this() => Place = Place.Centre(size, size);

    public bool IsLit { get; set => Redrawing.Set(ref field, value); } = true;

    /// <summary>The position of a light that passes over the star, from 0 to 1. At both ends it can't be seen.</summary>
    public float Shine { get; set => Redrawing.Set(ref field, value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (IsLit)
            DrawLit(canvas, size);
        else
            DrawSilhouette(canvas, size, Surface.Below(this).Text2.Now.Faded(UnlitOpacity * Tint.A));
    }

    /// <summary>Draws a star in a single colour.</summary>
    internal static void DrawSilhouette(SKCanvas canvas, SKSize size, Color color)
    {
        using var filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        SilhouettePaint.ColorFilter = filter;
        canvas.SaveLayer(SKRect.Create(size), SilhouettePaint);
        Pictures.Icon("star").Draw(canvas, SKRect.Create(size), Color.White);
        canvas.Restore();
        SilhouettePaint.ColorFilter = null;
    }

    void DrawLit(SKCanvas canvas, SKSize size)
    {
        if (Shine is <= 0 or >= 1)
        {
            base.Draw(canvas, size);
            return;
        }
        canvas.SaveLayer();
        base.Draw(canvas, size);
        // The light moves from beyond the left end of the star to beyond the right one.
        var middle = new SKPoint(size.Width * (1.6f * Shine - 0.3f), size.Height / 2);
        Glare.Draw(canvas, SKRect.Create(size), middle, new(size.Width * 0.22f, size.Height * 0.08f), SKBlendMode.SrcATop);
        canvas.Restore();
    }
}

/// <summary>The golden outline of a star, which invites the player to click it.</summary>
public sealed class StarOutline : Image
{
    /// <summary>The size of the hole in the star, as a share of the star's size.</summary>
    const float HoleScale = 0.68f;

    public StarOutline(float size) => (Picture, Place) = (Pictures.Icon("star"), Place.Centre(size, size));

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        base.Draw(canvas, size);
        canvas.Scale(HoleScale, HoleScale, size.Width / 2, size.Height / 2);
        Star.DrawSilhouette(canvas, size, Surface.Below(this).Color.Now);
    }
}
