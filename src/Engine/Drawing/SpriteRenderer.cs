using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A flat shape or picture in the object's x-y plane. A part of it may be cut out like a piece of a cake.</summary>
public sealed class SpriteRenderer : Drawable
{
    const float FullCircle = 360;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    /// <summary>The colour of the shape, or the picture's tint.</summary>
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    public Shape? Shape { get; set => Change(ref field, value); }

    /// <summary>Shown around the object's place.</summary>
    public Picture? Picture { get; set => Change(ref field, value); }

    /// <summary>The picture's width and height.</summary>
    public Vector2 Size { get; set => Change(ref field, value); } = Vector2.One;

    /// <summary>The degrees left out from the top on, with the clock.</summary>
    public float CutAfterTop { get; set => Change(ref field, value); }

    /// <summary>The degrees left out until the top is reached again.</summary>
    public float CutBeforeTop { get; set => Change(ref field, value); }

    protected override Box Measure()
    {
        var room = Box.Empty;
        if (Shape != null)
            room = room.With(Shape.Bounds, Transform.ToWorld);
        if (Picture != null)
            room = room.With(PictureRoom, Transform.ToWorld);
        return room;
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
            Picture.Draw(canvas, PictureRoom, Color);
        }
        canvas.Restore();
    }

    SKRect PictureRoom => SKRect.Create(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y);

    void CutOut(SKCanvas canvas)
    {
        var reach = MathF.Max(Shape?.Reach ?? 0, Size.Length());
        using var pen = new SKPathBuilder();
        pen.MoveTo(0, 0);
        // With y up the angles run against the clock, from the right.
        pen.ArcTo(new(-reach, -reach, reach, reach), 90 - CutAfterTop, CutAfterTop + CutBeforeTop - FullCircle, forceMoveTo: false);
        pen.Close();
        using var rest = pen.Detach();
        canvas.ClipPath(rest, antialias: true);
    }
}
