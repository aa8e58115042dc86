using System.Numerics;
using Engine;
using Engine.Drawing;
using Gameplay.Level.Revedo.View;
using Look;
using Quillon.Vexilar;

namespace Start;

/// <summary>
/// Creates an arrow that looks like the others but is built of meshes. The game itself draws its arrows as lines.
/// </summary>
public static class MeshArrow
{
    const int BendSegments = 6;

    /// <summary>The factor for the radius of bends with which the path's curves come closest to circular arcs.</summary>
    const float BendReach = 1.17f;

    /// <summary>How far the arrow extends beyond the middles of its first and its last cell.</summary>
    static readonly float HeadLength = ArrowShapes.Head.Bounds.Right, TailLength = -ArrowShapes.Tail.Bounds.Left;

    /// <summary>Returns the path of an arrow, from its tail to its head.</summary>
    /// <param name="tiles">The arrow's cells, from the head to the tail.</param>
    public static Vector3[] PathOn(IReadOnlyList<Cell> tiles)
    {
        Vector3[] points = [.. tiles.Reverse().Select(static tile => new Vector3(tile.X, 0, tile.Y))];
        points[0] += Maths.Normalize(points[0] - points[1]) * TailLength;
        points[^1] += Maths.Normalize(points[^1] - points[^2]) * HeadLength;
        return points;
    }

    public static VexilarArrow Make()
    {
        var arrow = new VexilarArrow();
        var root = arrow.Object;
        var path = root.Add(new PointListArrowPath
        {
            local = true,
            upDirectionType = PointListArrowPath.UpDirectionMode.ConstantUp,
            smoothCorners = true,
            smoothRadius = ArrowShapes.BendRadius * BendReach,
            smoothSegments = BendSegments,
        });
        var body = root.Add(new OutlineBodyRenderer
        {
            size = new(ArrowShapes.ShaftWidth),
            colorMode = OutlineBodyRendererColorMode.ColorAlongBody,
            smoothPath = true,
        });
        arrow.arrowPath = path;
        arrow.bodyRenderers.Add(new() { bodyRenderer = body });
        arrow.arrowHead = root.Add(MakeTip(ArrowShapes.Head, ahead: 1, HeadLength));
        arrow.arrowTail = root.Add(MakeTip(ArrowShapes.Tail, ahead: -1, TailLength));

        root.Add(new MeshFilter());
        root.Add(new MeshRenderer { SortingOrder = BoardLayers.Arrow });
        root.Add(new MeshCollider());
        root.Add(new ArrowMeshHandler(arrow));
        root.Add(new ArrowColorController(arrow, body));
        // Any path will do until the arrow gets its own.
        root.Add(new ArrowMoveController(arrow, path)).Initialize(PathOn([new(1, 1), new(0, 1), new(0, 0)]));
        root.Add(new ArrowBlockAnimation());
        return arrow;
    }

    /// <param name="ahead">1 if the shape points away from the arrow's body, -1 if it points towards it.</param>
    /// <param name="length">The length of the path that the tip covers.</param>
    static VerticalOutlineTip MakeTip(Shape shape, float ahead, float length)
    {
        const float WidthScale = 1, Height = 0;
        // The shapes of arrows point along x, and the outlines of tips along y. The roundings of corners are too small to matter, so
        // their control points are corners, too.
        List<OutlineEdgePoint> points = [.. shape.Path.Points.Distinct().Select(corner => new OutlineEdgePoint { position = new Vector2(corner.Y, corner.X) * ahead })];
        points.Add(new(points[0]));
        // A tip without height needs no sides. The player sees only the back of its outline, which is on top.
        var top = new MeshItem();
        Outline.GenerateFaceMesh(top, new Outline { edges = [new() { points = points }] }, front: false);
        return new() { outline = new() { edges = [], backFaceMeshes = [top] }, size = new(WidthScale, Height, length) };
    }
}
