using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A flat coloured shape in the object's x-y plane.</summary>
public sealed class SpriteRenderer : Drawable
{
    static readonly SKPaint Paint = new() { IsAntialias = true };

    public Color Color { get; set => Change(ref field, value); } = Color.White;

    public Shape? Shape { get; set => Change(ref field, value); }

    protected override Box Measure() => Shape is null ? Box.Empty : Box.Around(Shape.Bounds, Transform.ToWorld);

    protected override void Draw(SKCanvas canvas, in View view)
    {
        if (Shape is null || Color.A <= 0)
            return;
        canvas.Save();
        canvas.Concat(view.PlaneOf(Transform));
        Paint.Color = Color;
        canvas.DrawPath(Shape.Path, Paint);
        canvas.Restore();
    }
}
