using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quillon.Vexilar;

public sealed class OutlineEdgePoint
{
    public OutlineEdgePoint() { }
    public OutlineEdgePoint(OutlineEdgePoint p) => (position, normal, color) = (p.position, p.normal, p.color);

    public Vector2 position { get; set; }

    /// <summary>The direction that the surface faces at this point.</summary>
    public Vector2 normal { get; set; } = Vector2.UnitY;

    public SKColor color { get; set; } = SKColors.White;
}

/// <summary>A line of an <see cref="Outline"/> with two points or more. Its surface faces to the left of its direction.</summary>
public sealed class OutlineEdge
{
    /// <summary>An edge is closed if its first and last point are nearer to each other than this.</summary>
    const float ClosedGap = 0.0001f;

    /// <summary>Creates a horizontal edge, one unit wide.</summary>
    public OutlineEdge() { }

    public OutlineEdge(OutlineEdge e)
    {
        (meshIndex, color) = (e.meshIndex, e.color);
        points = [.. e.points.Select(static point => new OutlineEdgePoint(point))];
    }

    /// <summary>The index of the arrow's mesh that the edge is added to.</summary>
    public int meshIndex { get; set; }

    public List<OutlineEdgePoint> points { get; set; } = [new() { position = new(-0.5f, 0) }, new() { position = new(0.5f, 0) }];
    public SKColor color { get; set; } = SKColors.White;

    /// <summary>Computes the normals of the edge's points, smoothly where its lines meet.</summary>
    public void CaluclateNormals()
    {
        points[0].normal = NormalAfter(0);
        for (var i = 1; i < points.Count - 1; i++)
            points[i].normal = Normalize(NormalAfter(i - 1) + NormalAfter(i));
        points[^1].normal = NormalAfter(points.Count - 2);
        if (Vector2.Distance(points[0].position, points[^1].position) < ClosedGap)
            points[0].normal = points[^1].normal = Normalize(points[0].normal + points[^1].normal);
    }

    public void SetPointsColors(SKColor color) => points.ForEach(point => point.color = color);

    /// <summary>Colours the points by their position along the edge.</summary>
    public void SetPointsColors(Gradient gradient)
    {
        var passed = new float[points.Count];
        for (var i = 1; i < points.Count; i++)
            passed[i] = passed[i - 1] + Vector2.Distance(points[i - 1].position, points[i].position);
        for (var i = 0; i < points.Count; i++)
            points[i].color = gradient.Evaluate(i == 0 ? 0 : passed[i] / passed[^1]);
    }

    public void FlipHorizontal()
    {
        Scale(new(-1, 1));
        points.Reverse();
    }

    public void FlipVertical()
    {
        Scale(new(1, -1));
        points.Reverse();
    }

    /// <summary>Exchanges x and y. The points keep their order, so the surface then faces to the right of the edge's direction.</summary>
    public void FlipAxes() => points.ForEach(static point =>
        (point.position, point.normal) = (new(point.position.Y, point.position.X), new(point.normal.Y, point.normal.X)));

    /// <summary>Returns the normal of the line from this point to the next one.</summary>
    internal Vector2 NormalAfter(int index)
    {
        var direction = points[index + 1].position - points[index].position;
        return Normalize(new(-direction.Y, direction.X));
    }

    internal static Vector2 Normalize(Vector2 value)
    {
        var normal = Maths.Normalize(new(value, 0));
        return new(normal.X, normal.Y);
    }

    void Scale(Vector2 factor) => points.ForEach(point => (point.position, point.normal) = (point.position * factor, point.normal * factor));
}
