using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Draws a thick line with round corners and ends, without perspective. Points and lengths are in the object's own space. Each end
/// can have a shape, which turns with the line.
/// </summary>
public class LineRenderer : Drawable
{
    static readonly SKPaint Paint = new() { IsAntialias = true };

    /// <summary>The path that is being built. <see cref="Fill"/> draws and empties it.</summary>
    static readonly SKPathBuilder Pen = new();

    static readonly ThickLine Line = new();

    readonly List<Vector3> _points = [];

    public ReadOnlySpan<Vector3> Points => CollectionsMarshal.AsSpan(_points);

    public float Width { get; set => Change(ref field, value); } = 1;
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The shape on the first point. Its x axis points along the line.</summary>
    public Shape? StartShape { get; set => Change(ref field, value); }

    /// <summary>The length by which the line is extended straight beyond its last point.</summary>
    public float EndOverhang { get; set => Change(ref field, value); }

    /// <summary>The shape at the end of the line. Its x axis points along the line.</summary>
    public Shape? EndShape { get; set => Change(ref field, value); }

    /// <summary>The width of a second line drawn along the middle of the first; 0 for none.</summary>
    public float CoreWidth { get; set => Change(ref field, value); }

    public Color CoreColor { get; set => Change(ref field, value); } = Color.Black;

    /// <summary>The largest distance from the points at which anything is drawn.</summary>
    float Reach => MathF.Max(Width / 2, MathF.Max(StartShape?.Reach ?? 0, EndShape?.Reach ?? 0)) + EndOverhang;

    /// <summary>The factor by which the object scales lengths.</summary>
    float Scale => Vector3.TransformNormal(Vector3.UnitX, Transform.ToWorld).Length();

    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        if (points.SequenceEqual(Points))
            return;
        _points.Clear();
        _points.AddRange(points);
        LooksChanged();
    }

    protected override Box Measure()
    {
        var bounds = Box.Empty;
        var toWorld = Transform.ToWorld;
        foreach (var point in Points)
            bounds = bounds.With(Vector3.Transform(point, toWorld));
        return bounds.IsEmpty ? bounds : bounds.Grown(Reach * Scale);
    }

    protected override void Draw(SKCanvas canvas, in View view)
    {
        if (_points.Count < 2)
            return;
        ProjectPoints(view.MatrixOf(Transform));
        var unit = view.PixelsPerUnit * Scale;
        DrawWhole(canvas, unit);
        if (CoreWidth > 0)
            DrawCore(canvas, unit);
    }

    protected internal override void AddParts(in View view, List<SKRect> parts)
    {
        if (_points.Count < 2)
            return;
        ProjectPoints(view.MatrixOf(Transform));
        var unit = view.PixelsPerUnit * Scale;
        Line.AddParts(Width / 2 * unit, parts);
        AddPart(StartShape, Line.Course[0], Line.StartDirection * unit, parts);
        AddPart(EndShape, Line.Course[^1], Line.EndDirection * unit, parts);
    }

    /// <summary>Fills <see cref="Line"/> with the points, in pixels.</summary>
    void ProjectPoints(in Matrix4x4 toPixels)
    {
        Line.Clear();
        for (var i = 0; i < _points.Count - 1; i++)
            Line.Add(Pixel(_points[i], toPixels));
        var ahead = Maths.Normalize(_points[^1] - _points[^2]);
        Line.End(Pixel(_points[^1] + ahead * EndOverhang, toPixels));
    }

    /// <summary>
    /// Draws the line and both shapes as one outline, so that overlaps aren't visible if the colour is transparent.
    /// </summary>
    void DrawWhole(SKCanvas canvas, float unit)
    {
        AddOutline(Width * unit);
        AddShape(StartShape, Line.Course[0], Line.StartDirection * unit);
        AddShape(EndShape, Line.Course[^1], Line.EndDirection * unit);
        Fill(canvas, Color);
    }

    void DrawCore(SKCanvas canvas, float unit)
    {
        AddOutline(CoreWidth * unit);
        Fill(canvas, CoreColor);
    }

    static void AddOutline(float width)
    {
        Line.Trace(width / 2);
        Pen.AddPoly(MemoryMarshal.Cast<Vector2, SKPoint>(Line.Outline), close: true);
    }

    /// <summary>Adds a shape to the path. The length of the direction is that of one unit of the shape, in pixels.</summary>
    static void AddShape(Shape? shape, Vector2 at, Vector2 direction)
    {
        if (shape != null)
            Pen.AddPath(shape.PathFor(direction.Length()), Placed(at, direction));
    }

    static void AddPart(Shape? shape, Vector2 at, Vector2 direction, List<SKRect> parts)
    {
        if (shape != null)
            parts.Add(Placed(at, direction).MapRect(shape.Bounds));
    }

    /// <summary>
    /// Returns the matrix that places a shape at this point, with its x axis in this direction. It also turns y, which points up in
    /// shapes and down in pixels.
    /// </summary>
    static SKMatrix Placed(Vector2 at, Vector2 direction) => new(direction.X, direction.Y, at.X, direction.Y, -direction.X, at.Y, 0, 0, 1);

    static void Fill(SKCanvas canvas, Color color)
    {
        Paint.Color = color;
        canvas.DrawOnce(Pen, Paint);
    }

    static Vector2 Pixel(Vector3 point, in Matrix4x4 toPixels)
    {
        var pixel = Vector3.Transform(point, toPixels);
        return new(pixel.X, pixel.Y);
    }
}
