using System.Numerics;

namespace Quillon.Vexilar.VexilarArrowUtilities;

/// <summary>The part of ear clipping that handles holes: each is joined to the outline by a bridge of two equal edges.</summary>
public static partial class EarClipping
{
    /// <summary>The largest cross product with which a point counts as on a line.</summary>
    const float Tolerance = 0.000001f;

    /// <summary>A hole and its rightmost corner.</summary>
    /// <param name="firstIndex">The vertex index of the hole's first corner.</param>
    public sealed class HoleShape(List<Vector3> holeVertices, int firstIndex)
    {
        public List<Vector3> holeVertices { get; } = holeVertices;
        public int firstIndex { get; } = firstIndex;
        public float maxX { get; } = holeVertices.Max(static vertex => vertex.X);
        public int maxIndex => holeVertices.FindIndex(vertex => vertex.X == maxX);
    }

    /// <summary>Triangulates a polygon with holes. Vertex indices count the outline's points first, then those of the holes in their order.</summary>
    public static void TriangulateFaceWithHoles(List<int> tris, IReadOnlyList<ColoredVertex> points, IReadOnlyList<IReadOnlyList<ColoredVertex>> holes)
    {
        var list = FormList(points);
        var shapes = new List<HoleShape>();
        var firstIndex = points.Count;
        foreach (var hole in holes)
        {
            shapes.Add(new([.. hole.Select(static vertex => vertex.position)], firstIndex));
            firstIndex += hole.Count;
        }
        // From right to left, so that all holes right of a bridge already belong to the outline.
        foreach (var shape in shapes.OrderByDescending(static shape => shape.maxX))
            Join(list, shape);
        EarClip(tris, list);
    }

    static void Join(LinkedList<EarVertex> list, HoleShape hole)
    {
        var (vertices, first) = (hole.holeVertices, hole.maxIndex);
        if (FindBridge(list, vertices[first]) is not { } bridge)
            return;
        // From the bridge, the outline now runs to the hole, once around it, and back.
        var last = bridge;
        for (var i = 0; i <= vertices.Count; i++)
        {
            var corner = (first + i) % vertices.Count;
            last = list.AddAfter(last, new EarVertex(vertices[corner], hole.firstIndex + corner));
        }
        last = list.AddAfter(last, new EarVertex(bridge.Value.position, bridge.Value.index));
        for (var node = bridge; node != last; node = After(node))
            RefreshConvexity(node);
        RefreshConvexity(last);
    }

    /// <summary>Finds a corner of the outline that can be reached from this point without crossing an edge.</summary>
    static LinkedListNode<EarVertex>? FindBridge(LinkedList<EarVertex> list, Vector3 from)
    {
        if (FindWall(list, from) is not var (wallEnd, hit))
            return null;
        // Other corners in the triangle of the point, the hit and the wall's end may hide that end. Of these, the
        // one with the least slope is always visible: an edge in front of it would end at a corner with an even smaller slope.
        var (best, bestSlope, bestDistance) = (wallEnd, float.PositiveInfinity, float.PositiveInfinity);
        for (var node = list.First; node != null; node = node.Next)
        {
            if (node != wallEnd && !IsBetween(from, hit, wallEnd.Value.position, node.Value.position))
                continue;
            var offset = node.Value.position - from;
            var (slope, distance) = (MathF.Abs(offset.Y) / offset.X, offset.X);
            if (slope < bestSlope || slope == bestSlope && distance < bestDistance)
                (best, bestSlope, bestDistance) = (node, slope, distance);
        }
        return SideTowards(list, best, from);
    }

    /// <summary>Finds the first edge that a ray from this point to the right hits. Returns the edge's right end and the point of the hit.</summary>
    static (LinkedListNode<EarVertex> End, Vector3 Hit)? FindWall(LinkedList<EarVertex> list, Vector3 from)
    {
        (LinkedListNode<EarVertex>, Vector3)? nearest = null;
        var nearestX = float.PositiveInfinity;
        for (var node = list.First; node != null; node = node.Next)
        {
            var (start, end) = (node.Value.position, After(node).Value.position);
            // The point is in the polygon, so the first edge to its right has the polygon on the left. As the polygon runs anticlockwise,
            // such an edge runs upwards.
            var passesPointUpwards = start.Y <= from.Y && end.Y > from.Y;
            if (!passesPointUpwards)
                continue;
            var shareBelowPoint = (from.Y - start.Y) / (end.Y - start.Y);
            var x = start.X + (end.X - start.X) * shareBelowPoint;
            if (x <= from.X || x >= nearestX)
                continue;
            nearestX = x;
            nearest = (start.X > end.X ? node : After(node), new Vector3(x, from.Y, 0));
        }
        return nearest;
    }

    /// <summary>Returns whether a point lies in a triangle or on its sides, also for a triangle without area.</summary>
    static bool IsBetween(Vector3 a, Vector3 b, Vector3 c, Vector3 point)
    {
        if (point.X <= a.X || point.X > MathF.Max(b.X, c.X))
            return false;
        var (ab, bc, ca) = (Cross(a, b, point), Cross(b, c, point), Cross(c, a, point));
        return ab >= -Tolerance && bc >= -Tolerance && ca >= -Tolerance || ab <= Tolerance && bc <= Tolerance && ca <= Tolerance;
    }

    /// <summary>Returns the node of this corner whose angle contains the point. A corner with a bridge has several nodes in the list.</summary>
    static LinkedListNode<EarVertex> SideTowards(LinkedList<EarVertex> list, LinkedListNode<EarVertex> corner, Vector3 point)
    {
        for (var node = list.First; node != null; node = node.Next)
            if (node.Value.index == corner.Value.index && AngleContains(node, point))
                return node;
        return corner;
    }

    /// <summary>Returns whether a point is on the polygon's side of the two edges that meet at this node.</summary>
    static bool AngleContains(LinkedListNode<EarVertex> node, Vector3 point)
    {
        var (before, corner, after) = (Before(node).Value.position, node.Value.position, After(node).Value.position);
        // The polygon is to the left of its edges. In an angle of less than 180 degrees, each point is to the left of both edges. In a
        // larger one, it can be to the left of only one.
        var (isLeftOfFirst, isLeftOfSecond) = (IsLeftOf(before, corner, point), IsLeftOf(corner, after, point));
        return node.Value.isConvex ? isLeftOfFirst && isLeftOfSecond : isLeftOfFirst || isLeftOfSecond;
    }

    /// <summary>Returns whether a point is to the left of the line from <paramref name="start"/> to <paramref name="end"/>.</summary>
    static bool IsLeftOf(Vector3 start, Vector3 end, Vector3 point) => IsConvex(start, end, point);

    static float Cross(Vector3 a, Vector3 b, Vector3 point) => (b.X - a.X) * (point.Y - a.Y) - (b.Y - a.Y) * (point.X - a.X);
}
