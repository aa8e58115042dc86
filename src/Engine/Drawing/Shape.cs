using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A filled shape around the origin, with x right and y up, in the units of the component that draws it.</summary>
public sealed class Shape
{
    SKPath? _plainer;
    float _minPixels;

    Shape(SKPath path)
    {
        Path = IsClockwise(path) ? Reversed(path) : path;
        Bounds = Path.TightBounds;
        Reach = new Vector2(MathF.Max(-Bounds.Left, Bounds.Right), MathF.Max(-Bounds.Top, Bounds.Bottom)).Length();
    }

    /// <summary>
    /// The outline in counterclockwise order, so that overlapping shapes in one path add up instead of leaving holes.
    /// </summary>
    public SKPath Path { get; }

    /// <summary>The bounding box. As y points up, its Top is the lower edge.</summary>
    public SKRect Bounds { get; }

    /// <summary>The radius of a circle around the origin that contains the shape.</summary>
    internal float Reach { get; }

    public static Shape Circle(float radius, Vector2 centre = default) =>
        Drawn(pen => pen.AddCircle(centre.X, centre.Y, radius));

    /// <summary>Returns a rectangle centred on the origin, with rounded corners.</summary>
    public static Shape Rectangle(float width, float height, float corner = 0) =>
        Drawn(pen => pen.AddRoundRect(SKRect.Create(-width / 2, -height / 2, width, height), corner, corner));

    /// <summary>
    /// Returns a polygon with rounded corners. The rounding of each corner is the distance from its tip at which the curve
    /// starts; corners without a value are sharp.
    /// </summary>
    public static Shape Polygon(Vector2[] corners, params float[] rounding) => Drawn(pen =>
    {
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = corners[i];
            var cut = i < rounding.Length ? rounding[i] : 0;
            var from = Towards(corner, corners[(i + corners.Length - 1) % corners.Length], cut);
            if (i == 0)
                pen.MoveTo(from);
            else
                pen.LineTo(from);
            pen.QuadTo(corner, Towards(corner, corners[(i + 1) % corners.Length], cut));
        }
        pen.Close();
    });

    /// <summary>Returns a thick line with round ends.</summary>
    public static Shape Stroke(float width, params Vector2[] points)
    {
        using var brush = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        using var pen = new SKPathBuilder();
        pen.AddPoly(MemoryMarshal.Cast<Vector2, SKPoint>(points), close: false);
        using var line = pen.Detach();
        return new(brush.GetFillPath(line)!);
    }

    /// <summary>Returns the shape that the function draws, with y up.</summary>
    public static Shape Drawn(Action<SKPathBuilder> draw)
    {
        using var pen = new SKPathBuilder();
        draw(pen);
        return new(pen.Detach());
    }

    /// <summary>
    /// Returns this shape with a simpler version, used where a unit is shorter than this
    /// number of pixels and details would only blur.
    /// </summary>
    public Shape OrPlainer(Shape plainer, float minPixels) => new(Path) { _plainer = plainer.Path, _minPixels = minPixels };

    public Shape With(Shape other) => Combined(other, SKPathOp.Union);

    /// <summary>Returns this shape with the other one cut out of it.</summary>
    public Shape Without(Shape other) => Combined(other, SKPathOp.Difference);

    /// <summary>Returns the path to draw where a unit has this length in pixels.</summary>
    internal SKPath PathFor(float pixels) => _plainer != null && pixels < _minPixels ? _plainer : Path;

    Shape Combined(Shape other, SKPathOp operation)
    {
        using var combined = Path.Op(other.Path, operation);
        return new(combined!.ToWinding()!);
    }

    static SKPath Reversed(SKPath path)
    {
        using var pen = new SKPathBuilder();
        pen.ReverseAddPath(path);
        return pen.Detach();
    }

    // Decides by the sign of the total area: holes run in the opposite direction, but are smaller than what surrounds them.
    static bool IsClockwise(SKPath path)
    {
        var area = 0f;
        Span<SKPoint> points = new SKPoint[4];
        using var steps = path.CreateIterator(forceClose: true);
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
            for (var i = 1; i < PointsOf(verb); i++)
                area += points[i - 1].X * points[i].Y - points[i].X * points[i - 1].Y;
        return area < 0;
    }

    /// <summary>Returns the number of points of a line or curve, including its start; 0 if the verb draws nothing.</summary>
    static int PointsOf(SKPathVerb verb) => verb switch
    {
        SKPathVerb.Line => 2,
        SKPathVerb.Quad or SKPathVerb.Conic => 3, // a circular arc (conic) is treated as the similar quadratic curve
        SKPathVerb.Cubic => 4,
        _ => 0,
    };

    static Vector2 Towards(Vector2 from, Vector2 to, float length) => from + Vector2.Normalize(to - from) * length;
}
