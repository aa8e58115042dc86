using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A star that is won, or is yet to be.</summary>
public sealed class Star : Image
{
    const float UnlitOpacity = 0.28f;

    static readonly SKPaint Shadow = new();

    public Star() => Picture = Pictures.Icon("star");

    public Star(float size) : this() => Place = Place.Centre(size, size);

    public bool IsLit { get; set => Redrawing.Set(ref field, value); } = true;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (IsLit)
        {
            base.Draw(canvas, size);
            return;
        }
        // Only its outline is left, in one colour.
        using var filter = SKColorFilter.CreateBlendMode(Surface.Below(this).Text2.Now.Faded(UnlitOpacity * Tint.A), SKBlendMode.SrcIn);
        Shadow.ColorFilter = filter;
        canvas.SaveLayer(SKRect.Create(size), Shadow);
        Picture!.Draw(canvas, SKRect.Create(size), Color.White);
        canvas.Restore();
        Shadow.ColorFilter = null;
    }
}
