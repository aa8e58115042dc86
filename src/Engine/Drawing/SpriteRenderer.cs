using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws a shape or a picture in the object's x-y plane. A sector of it can be left out, as for a pie chart.</summary>
public sealed class SpriteRenderer : Drawable
{
    const float FullCircle = 360;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    /// <summary>The colour of the shape, or the tint of the picture.</summary>
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    public Shape? Shape { get; set => Change(ref field, value); }

    /// <summary>The picture to draw, centred on the object.</summary>
    public Picture? Picture { get; set => Change(ref field, value); }

    /// <summary>The width and height of the picture.</summary>
    public Vector2 Size { get; set => Change(ref field, value); } = Vector2.One;

    /// <summary>The angle of the sector that is left out clockwise from the top, in degrees.</summary>
    public float CutAfterTop { get; set => Change(ref field, value); }

    /// <summary>The angle of the sector that is left out counterclockwise from the top, in degrees.</summary>
    public float CutBeforeTop { get; set => Change(ref field, value); }

    protected override Box Measure()
    {
        var bounds = Box.Empty;
        if (Shape != null)
            bounds = bounds.With(Shape.Bounds, Transform.ToWorld);
        if (Picture != null)
            bounds = bounds.With(PictureBounds, Transform.ToWorld);
        return bounds;
    }

    protected override void Draw(SKCanvas canvas, in View view)
    {
        if (Color.A <= 0 || CutAfterTop + CutBeforeTop >= FullCircle)
            return;
        canvas.Save();
        var plane = view.PlaneOf(Transform);
        canvas.Concat(plane);
        if (CutAfterTop > 0 || CutBeforeTop > 0)
            CutOut(canvas);
        if (Shape != null)
        {
            Paint.Color = Color;
            canvas.DrawPath(Shape.PathFor(new Vector2(plane.ScaleX, plane.SkewY).Length()), Paint);
        }
        if (Picture != null)
        {
            canvas.Scale(1, -1);
            Picture.Draw(canvas, PictureBounds, Color);
        }
        canvas.Restore();
    }

    SKRect PictureBounds => SKRect.Create(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y);

    void CutOut(SKCanvas canvas)
    {
        var reach = MathF.Max(Shape?.Reach ?? 0, Size.Length());
        using var pen = new SKPathBuilder();
        pen.MoveTo(0, 0);
        // With y up, Skia's angles are counterclockwise, starting on the right.
        pen.ArcTo(new(-reach, -reach, reach, reach), 90 - CutAfterTop, CutAfterTop + CutBeforeTop - FullCircle, forceMoveTo: false);
        pen.Close();
        using var visible = pen.Detach();
        canvas.ClipPath(visible, antialias: true);
    }
}
