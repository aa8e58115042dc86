using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Dims everything behind a popup, out to the window's edges, and blocks clicks on it.</summary>
public sealed class Scrim : Graphic
{
    static readonly SKPaint Paint = new();

    public Scrim()
    {
        TakesRays = true;
        Object.Add(Group);
    }

    public CanvasGroup Group { get; } = new();

    /// <summary>Whether the scrim dims what is behind it. Otherwise it can't be seen, and only blocks clicks.</summary>
    public bool Dims { get; set => Redrawing.Set(ref field, value); } = true;

    protected override bool IsOneShape => true;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (!Dims)
            return;
        Paint.Color = Theme.Scrim.Now.Faded(Tint.A);
        canvas.DrawRect(0, 0, size.Width, size.Height, Paint);
    }
}
