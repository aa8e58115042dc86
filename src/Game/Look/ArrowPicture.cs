using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// An arrow as it lies on the board, as a picture for screens. The constructor takes the cells of its tail, its bends and its
/// head, with y pointing down: <c>new ArrowPicture(Birds.Jay, new(0, 1), new(0, 0), new(1, 0))</c> goes up and then turns right.
/// </summary>
public sealed class ArrowPicture : Picture
{
    /// <summary>The size of a cell in the picture.</summary>
    public const float Cell = 100;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    readonly ThemeColor _color;
    readonly SKPath _outline;

    public ArrowPicture(ThemeColor color, params Vector2[] cells)
    {
        (_color, _outline) = (color, MakeOutline(cells));
        var size = Vector2.One;
        foreach (var cell in cells)
            size = Vector2.Max(size, cell + Vector2.One);
        Size = size * Cell;
    }

    public override Vector2 Size { get; }

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        Paint.Color = _color.Now.Faded(tint.A);
        canvas.Save();
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(to.Width / Size.X * Cell, to.Height / Size.Y * Cell);
        canvas.DrawPath(_outline, Paint);
        canvas.Restore();
    }

    /// <summary>Returns the outline of an arrow whose tail, bends and head are in these cells. A cell has the size 1.</summary>
    public static SKPath MakeOutline(ReadOnlySpan<Vector2> cells)
    {
        using var pen = new SKPathBuilder();
        pen.MoveTo(Middle(cells[0]));
        for (var i = 1; i < cells.Length - 1; i++)
            pen.ArcTo(Middle(cells[i]), Middle(cells[i + 1]), ArrowShapes.BendRadius);
        pen.LineTo(Middle(cells[^1]));
        using var line = pen.Detach();
        using var brush = new SKPaint { IsStroke = true, StrokeWidth = ArrowShapes.ShaftWidth };
        using var shaft = brush.GetFillPath(line)!;
        using var tail = Placed(ArrowShapes.Tail, cells[0], cells[1] - cells[0]);
        using var head = Placed(ArrowShapes.Head, cells[^1], cells[^1] - cells[^2]);
        using var withTail = shaft.Op(tail, SKPathOp.Union)!;
        return withTail.Op(head, SKPathOp.Union)!;
    }

    static SKPath Placed(Shape shape, Vector2 at, Vector2 direction)
    {
        var placed = new SKPath(shape.Path);
        placed.Transform(SKMatrix.CreateRotation(MathF.Atan2(direction.Y, direction.X)).PostConcat(SKMatrix.CreateTranslation(at.X + 0.5f, at.Y + 0.5f)));
        return placed;
    }

    static SKPoint Middle(Vector2 cell) => cell + new Vector2(0.5f);
}
