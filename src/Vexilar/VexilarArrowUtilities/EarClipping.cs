using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quillon.Vexilar.VexilarArrowUtilities;

/// <summary>
/// Triangulates polygons in the x-y plane by ear clipping. An ear is a triangle of three neighbouring corners that lies in the
/// polygon and has no other corner in it. Cutting off ears one by one leaves nothing of the polygon. Polygons are given
/// anticlockwise, holes clockwise; the triangles are clockwise.
/// </summary>
public static partial class EarClipping
{
    /// <summary>A point of a polygon with its colour.</summary>
    public readonly record struct ColoredVertex(Vector3 position, SKColor color);

    /// <summary>A corner of the polygon that remains to be triangulated.</summary>
    /// <param name="index">The corner's vertex index.</param>
    public sealed class EarVertex(Vector3 position, int index)
    {
        public Vector3 position { get; } = position;
        public int index { get; } = index;
        public bool isConvex { get; set; }
    }

    /// <summary>Triangulates a polygon without holes and adds three vertex indices for each triangle.</summary>
    public static void TriangulateFace(List<int> tris, IReadOnlyList<ColoredVertex> points) => EarClip(tris, FormList(points));

    public static LinkedList<EarVertex> FormList(IReadOnlyList<ColoredVertex> points)
    {
        var list = new LinkedList<EarVertex>(points.Select(static (point, i) => new EarVertex(point.position, i)));
        for (var node = list.First; node != null; node = node.Next)
            RefreshConvexity(node);
        return list;
    }

    /// <summary>Cuts off all ears and adds their triangles. The last two corners remain in the list.</summary>
    public static void EarClip(List<int> tris, LinkedList<EarVertex> list)
    {
        while (list.Count > 2)
        {
            if (FindEar(list) is not { } ear)
            {
                Log.Error("Error triangulating mesh. Aborted.");
                return;
            }
            var (before, after) = (Before(ear), After(ear));
            tris.AddRange(after.Value.index, ear.Value.index, before.Value.index);
            list.Remove(ear);
            // A convex corner stays convex when its neighbour is removed.
            if (!before.Value.isConvex)
                RefreshConvexity(before);
            if (!after.Value.isConvex)
                RefreshConvexity(after);
        }
    }

    /// <summary>Returns whether a triangle is an ear: no reflex corner lies in it.</summary>
    public static bool IsEar(LinkedList<EarVertex> list, EarVertex a, EarVertex b, EarVertex c)
    {
        foreach (var vertex in list)
            if (!vertex.isConvex && vertex.index != a.index && vertex.index != b.index && vertex.index != c.index
                && PointInTriangle(a.position, b.position, c.position, vertex.position))
                return false;
        return true;
    }

    /// <summary>Returns whether a point lies in a triangle or on its sides.</summary>
    public static bool PointInTriangle(Vector3 a, Vector3 b, Vector3 c, Vector3 p)
    {
        // The point is a + s (b - a) + t (c - a).
        var area = a.X * (b.Y - c.Y) + a.Y * (c.X - b.X) + b.X * c.Y - b.Y * c.X;
        var s = (a.Y * c.X - a.X * c.Y + (c.Y - a.Y) * p.X + (a.X - c.X) * p.Y) / area;
        var t = (a.X * b.Y - a.Y * b.X + (a.Y - b.Y) * p.X + (b.X - a.X) * p.Y) / area;
        return s >= 0 && t >= 0 && s + t <= 1;
    }

    /// <summary>Returns whether three points turn anticlockwise.</summary>
    public static bool IsConvex(Vector3 a, Vector3 b, Vector3 c) =>
        a.X * (c.Y - b.Y) + b.X * (a.Y - c.Y) + c.X * (b.Y - a.Y) < 0;

    /// <summary>
    /// Returns 0 for a point in front of a plane, 1 for a point on it or behind it, and -1 for a point so little in front of it that
    /// this may be a rounding error. Nothing in the library or the game uses this method.
    /// </summary>
    public static int CalculatePointSideOfPlane(Vector3 point, Vector3 planePoint, Vector3 planeNormal)
    {
        const int InFront = 0, Behind = 1, Uncertain = -1;
        var distanceInFront = Vector3.Dot(point, planeNormal) - Vector3.Dot(planePoint, planeNormal);
        if (distanceInFront <= 0)
            return Behind;
        return distanceInFront < 2 * Utilities.errorRate ? Uncertain : InFront;
    }

    static LinkedListNode<EarVertex>? FindEar(LinkedList<EarVertex> list)
    {
        for (var node = list.First; node != null; node = node.Next)
            if (node.Value.isConvex && IsEar(list, Before(node).Value, node.Value, After(node).Value))
                return node;
        return null;
    }

    static void RefreshConvexity(LinkedListNode<EarVertex> node) =>
        node.Value.isConvex = IsConvex(Before(node).Value.position, node.Value.position, After(node).Value.position);

    static LinkedListNode<EarVertex> Before(LinkedListNode<EarVertex> node) => node.Previous ?? node.List!.Last!;
    static LinkedListNode<EarVertex> After(LinkedListNode<EarVertex> node) => node.Next ?? node.List!.First!;
}
