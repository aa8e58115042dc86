using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Draws a thick line with round corners, without perspective. Points and lengths are in the object's own space, or in that of
/// the world. Each end can have a shape, which turns with the line.
/// </summary>
public class LineRenderer : Drawable
{
    static readonly SKPaint Paint = new() { IsAntialias = true };

    /// <summary>The path that is being built. <see cref="Fill"/> draws and empties it.</summary>
    static readonly SKPathBuilder Pen = new();

    static readonly ThickLine Line = new();
    static readonly Ribbon Ribbon = new();

    Vector3[] _points = [];
    int _count;

    /// <summary>The number of points. New ones are at the origin.</summary>
    public int Count
    {
        get => _count;
        set
        {
            if (value > _points.Length)
                Array.Resize(ref _points, Math.Max(value, _points.Length * 2));
            if (value > _count)
                Array.Clear(_points, _count, value - _count);
            Change(ref _count, value);
        }
    }

    public Vector3 this[int index]
    {
        get => Points[index];
        set
        {
            ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, _count);
            Change(ref _points[index], value);
        }
    }

    public ReadOnlySpan<Vector3> Points => _points.AsSpan(0, _count);

    /// <summary>Whether the points are in world space instead of the object's own space.</summary>
    public bool InWorldSpace { get; set => Change(ref field, value); }

    public float Width { get; set => Change(ref field, value); } = 1;
    public bool HasRoundEnds { get; set => Change(ref field, value); } = true;

    /// <summary>The colour at the first point, which changes gradually to <see cref="EndColor"/> at the last.</summary>
    public Color StartColor { get; set => Change(ref field, value); } = Color.White;

    public Color EndColor { get; set => Change(ref field, value); } = Color.White;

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

    /// <summary>The factor for lengths: they scale with the object if the points do.</summary>
    float Scale => InWorldSpace ? 1 : Vector3.TransformNormal(Vector3.UnitX, Transform.ToWorld).Length();

    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        if (points.SequenceEqual(Points))
            return;
        Count = points.Length;
        points.CopyTo(_points);
        LooksChanged();
    }

    protected override Box Measure()
    {
        var bounds = Box.Empty;
        var toWorld = InWorldSpace ? Matrix4x4.Identity : Transform.ToWorld;
        foreach (var point in Points)
            bounds = bounds.With(Vector3.Transform(point, toWorld));
        return bounds.IsEmpty ? bounds : bounds.Grown(Reach * Scale);
    }

    protected override void Draw(SKCanvas canvas, in View view)
    {
        if (_count < 2)
            return;
        ProjectPoints(InWorldSpace ? view.Matrix : view.MatrixOf(Transform));
        var unit = view.PixelsPerUnit * Scale;
        if (StartColor == EndColor)
            DrawWhole(canvas, unit);
        else
            DrawFading(canvas, unit);
        if (CoreWidth > 0)
            DrawCore(canvas, unit);
    }

    protected internal override void AddParts(in View view, List<SKRect> parts)
    {
        if (_count < 2)
            return;
        ProjectPoints(InWorldSpace ? view.Matrix : view.MatrixOf(Transform));
        var unit = view.PixelsPerUnit * Scale;
        Line.AddParts(Width / 2 * unit, parts);
        AddPart(StartShape, Line.Course[0], Line.StartDirection * unit, parts);
        AddPart(EndShape, Line.Course[^1], Line.EndDirection * unit, parts);
    }

    /// <summary>Fills <see cref="Line"/> with the points, in pixels.</summary>
    void ProjectPoints(in Matrix4x4 toPixels)
    {
        Line.Clear();
        for (var i = 0; i < _count - 1; i++)
            Line.Add(Pixel(_points[i], toPixels));
        var ahead = Maths.Normalize(_points[_count - 1] - _points[_count - 2]);
        Line.End(Pixel(_points[_count - 1] + ahead * EndOverhang, toPixels));
    }

    /// <summary>
    /// Draws the line and both shapes as one outline, so that overlaps aren't visible if the colour is transparent.
    /// </summary>
    void DrawWhole(SKCanvas canvas, float unit)
    {
        AddOutline(Width * unit, HasRoundEnds);
        AddShape(StartShape, Line.Course[0], Line.StartDirection * unit);
        AddShape(EndShape, Line.Course[^1], Line.EndDirection * unit);
        Fill(canvas, StartColor);
    }

    void DrawFading(SKCanvas canvas, float unit)
    {
        var length = 0f;
        for (var i = 1; i < Line.Course.Length; i++)
            length += Vector2.Distance(Line.Course[i - 1], Line.Course[i]);
        var half = Width / 2 * unit;
        Ribbon.Clear();
        if (HasRoundEnds)
            Ribbon.AddRoundStart(Line.Course[0], Line.StartDirection, half, StartColor);
        var passed = 0f;
        for (var i = 0; i < Line.Course.Length; i++)
        {
            passed += i == 0 ? 0 : Vector2.Distance(Line.Course[i - 1], Line.Course[i]);
            Ribbon.Add(Line.Course[i], half, Color.Lerp(StartColor, EndColor, passed / length));
        }
        if (HasRoundEnds)
            Ribbon.AddRoundEnd(Line.Course[^1], Line.EndDirection, half, EndColor);
        Ribbon.Draw(canvas);

        AddShape(StartShape, Line.Course[0], Line.StartDirection * unit);
        Fill(canvas, StartColor);
        AddShape(EndShape, Line.Course[^1], Line.EndDirection * unit);
        Fill(canvas, EndColor);
    }

    void DrawCore(SKCanvas canvas, float unit)
    {
        AddOutline(CoreWidth * unit, hasRoundEnds: true);
        Fill(canvas, CoreColor);
    }

    static void AddOutline(float width, bool hasRoundEnds)
    {
        Line.Trace(width / 2, hasRoundEnds);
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
