using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A progress bar in the shape of an arrow, which grows along its track with <see cref="Image.FillAmount"/>.</summary>
public sealed class ArrowGauge : Image
{
    const float Cell = 88, TrackWidth = 24;

    /// <summary>The arrow's length at a fill amount of 0, in cells.</summary>
    const float Shortest = 0.9f;

    static readonly SKPaint Paint = new() { IsAntialias = true };
    static readonly Color Gold = DesignToken.At("color.brand.gold");

    protected override bool IsOneShape => false;     // the track would shine through a faded arrow

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var cells = size.Width / Cell;
        canvas.FillRounded(SKRect.Create(Cell / 2, (size.Height - TrackWidth) / 2, size.Width - Cell / 2, TrackWidth), TrackWidth / 2, Theme.Well.Now);

        Paint.Color = Gold;
        // The arrow begins in the middle of the first cell, and at most ends in the middle of the last one.
        var length = float.Lerp(Shortest, cells - 1, FillAmount);
        canvas.Translate(Cell / 2, size.Height / 2);
        canvas.Scale(Cell);
        canvas.DrawPath(ArrowShapes.Tail.Path, Paint);
        canvas.DrawRect(0, -ArrowShapes.ShaftWidth / 2, length, ArrowShapes.ShaftWidth, Paint);
        canvas.Translate(length, 0);
        canvas.DrawPath(ArrowShapes.Head.Path, Paint);
    }
}
