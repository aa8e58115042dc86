using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A filled outline around the origin, x right and y up, in units of whoever shows it.</summary>
public sealed class Shape
{
    SKPath? _plainer;
    float _leastPixels;

    Shape(SKPath path)
    {
        Path = IsClockwise(path) ? Reversed(path) : path;
        Bounds = Path.TightBounds;
        Reach = new Vector2(MathF.Max(-Bounds.Left, Bounds.Right), MathF.Max(-Bounds.Top, Bounds.Bottom)).Length();
    }

    /// <summary>Runs against the clock, so that shapes drawn as one add up instead of cutting each other out.</summary>
    public SKPath Path { get; }

    /// <summary>Y up: Top is the lower edge.</summary>
    public SKRect Bounds { get; }

    /// <summary>Nothing of it is farther from the origin.</summary>
    internal float Reach { get; }

    public static Shape Circle(float radius, Vector2 centre = default) =>
        Drawn(pen => pen.AddCircle(centre.X, centre.Y, radius));

    /// <summary>Lies around the origin.</summary>
    public static Shape Rectangle(float width, float height, float corner = 0) =>
        Drawn(pen => pen.AddRoundRect(SKRect.Create(-width / 2, -height / 2, width, height), corner, corner));

    /// <summary>A polygon; each corner is cut off at its own length from the tip and rounded, the last lengths left out being zero.</summary>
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

    /// <summary>A thick line with round ends.</summary>
    public static Shape Stroke(float width, params Vector2[] points)
    {
        using var brush = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        using var pen = new SKPathBuilder();
        pen.AddPoly(MemoryMarshal.Cast<Vector2, SKPoint>(points), close: false);
        using var line = pen.Detach();
        return new(brush.GetFillPath(line)!);
    }

    /// <summary>Whatever the pen draws; y points up.</summary>
    public static Shape Drawn(Action<SKPathBuilder> draw)
    {
        using var pen = new SKPathBuilder();
        draw(pen);
        return new(pen.Detach());
    }

    /// <summary>The same shape, but the plainer one where a unit has fewer pixels: details would be dirt there.</summary>
    public Shape OrPlainer(Shape plainer, float leastPixels) => new(Path) { _plainer = plainer.Path, _leastPixels = leastPixels };

    public Shape With(Shape other) => Combined(other, SKPathOp.Union);

    /// <summary>The other one is cut out.</summary>
    public Shape Without(Shape other) => Combined(other, SKPathOp.Difference);

    /// <summary>The corners of a shape of one piece, against the clock; a curve becomes this many straight lines.</summary>
    public List<Vector2> Corners(int linesOfCurve)
    {
        var corners = new List<Vector2>();
        Span<SKPoint> points = new SKPoint[4];
        Span<Vector2> between = stackalloc Vector2[4];
        using var steps = Path.CreateIterator(forceClose: true);
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
        {
            var count = PointsOf(verb);
            var lines = count == 2 ? 1 : linesOfCurve;
            for (var line = 1; count > 0 && line <= lines; line++)
            {
                for (var i = 0; i < count; i++)
                    between[i] = points[i];
                for (var left = count - 1; left > 0; left--)
                    for (var i = 0; i < left; i++)
                        between[i] = Vector2.Lerp(between[i], between[i + 1], (float)line / lines);
                if (corners.Count == 0 || corners[^1] != between[0])
                    corners.Add(between[0]);
            }
        }
        return corners;
    }

    /// <summary>What is drawn where a unit is so many pixels long.</summary>
    internal SKPath PathFor(float pixels) => _plainer != null && pixels < _leastPixels ? _plainer : Path;

    Shape Combined(Shape other, SKPathOp way)
    {
        using var combined = Path.Op(other.Path, way);
        return new(combined!.ToWinding()!);
    }

    static SKPath Reversed(SKPath path)
    {
        using var pen = new SKPathBuilder();
        pen.ReverseAddPath(path);
        return pen.Detach();
    }

    // Holes run the other way round and are smaller than what they are in.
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

    static int PointsOf(SKPathVerb verb) => verb switch
    {
        SKPathVerb.Line => 2,
        SKPathVerb.Quad or SKPathVerb.Conic => 3,
        SKPathVerb.Cubic => 4,
        _ => 0,
    };

    static Vector2 Towards(Vector2 from, Vector2 to, float length) => from + Vector2.Normalize(to - from) * length;
}
