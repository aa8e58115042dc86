using System.Numerics;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>An outline that is filled or stroked, in its own colour or in the tint.</summary>
readonly record struct PaintedOutline(SKPath Outline, SKPaint Paint, bool TakesTint);

/// <summary>
/// A picture made of a few shapes. They are drawn each time, which is sharp at any size, and as fast as drawing an image that
/// isn't aligned with the window's pixels.
/// </summary>
sealed class PictureOfShapes(Vector2 size, IReadOnlyList<PaintedOutline> shapes) : Picture
{
    static readonly SKPaint Fading = new();

    readonly bool _reachesOut = shapes.Any(shape => !SKRect.Create(size.X, size.Y).Contains(shape.Outline.Bounds));

    public override Vector2 Size => size;
    public override bool HasOwnColors { get; } = !shapes.Any(shape => shape.TakesTint);

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        // A layer keeps the shapes behind others hidden while the picture is faded.
        if (tint.A < 1)
        {
            Fading.Color = Color.White.WithAlpha(tint.A);
            canvas.SaveLayer(to, Fading);
        }
        else
            canvas.Save();
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(to.Width / size.X, to.Height / size.Y);
        if (_reachesOut)
            canvas.ClipRect(SKRect.Create(size.X, size.Y), antialias: true);
        SKColor opaque = tint.WithAlpha(1);
        foreach (var shape in shapes)
        {
            if (shape.TakesTint)
                shape.Paint.Color = opaque.WithAlpha(shape.Paint.Color.Alpha);
            canvas.DrawPath(shape.Outline, shape.Paint);
        }
        canvas.Restore();
    }
}
