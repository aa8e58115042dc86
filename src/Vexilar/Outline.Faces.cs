using System.Numerics;
using Engine.Drawing;
using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;
using static Quillon.Vexilar.VexilarArrowUtilities.EarClipping;

namespace Quillon.Vexilar;

/// <summary>The part of an outline that makes its faces. They are made once, when an arrow is set up, and then copied.</summary>
public sealed partial class Outline
{
    /// <summary>The factor by which <see cref="Enlarge"/> scales a border that is large enough, but may touch the holes.</summary>
    const float MinGrowth = 1.02f;

    /// <summary>An addition to the factor by which <see cref="Enlarge"/> would make a border just large enough.</summary>
    const float GrowthMargin = 0.5f;

    /// <summary>Returns the outline's edges as lines; edges that meet are joined to one.</summary>
    public static List<List<ColoredVertex>> FormOutlineList(Outline outline)
    {
        List<List<ColoredVertex>> lines =
            [.. outline.edges.Select(static edge => edge.points.Select(static point => new ColoredVertex(new(point.position, 0), point.color)).ToList())];
        for (var i = 0; i < lines.Count;)
            if (!JoinAny(lines, i))
                i++;
        return lines;
    }

    /// <summary>Triangulates the outline and stores the face in the item.</summary>
    public static void GenerateFaceMesh(MeshItem meshItem, Outline outline, bool front)
    {
        var face = meshItem.mesh.mesh;
        GenerateFaceMesh(face, outline, front);
        // Arrows copy the item's buffers, not its finished mesh, so the buffers get the face too.
        meshItem.LoadMesh(face);
    }

    public static void GenerateFaceMesh(Mesh mesh, Outline outline, bool front)
    {
        var (vertices, triangles) = (new List<ColoredVertex>(), new List<int>());
        foreach (var line in FormOutlineList(outline))
        {
            DropRepeatedEnd(line);
            // Outlines run clockwise, but ear clipping takes anticlockwise polygons.
            line.Reverse();
            if (line.Count > 2)
            {
                var ownTriangles = new List<int>();
                TriangulateFace(ownTriangles, line);
                triangles.AddRange(ownTriangles.Select(index => index + vertices.Count));
            }
            vertices.AddRange(line);
        }
        mesh.Name = front ? "Front" : "BackFaceMesh";
        FillFace(mesh, vertices, triangles, front);
    }

    /// <summary>Triangulates the ring between the end of a body and a wider tip.</summary>
    /// <param name="outer">The outline of the tip.</param>
    /// <param name="inner">The outline of the body.</param>
    public static void GenerateOutlineToOutlineFace(BodyTipMeshItem connector, Outline outer, Outline inner, bool tail)
    {
        outer = new(outer);
        if (tail)
            // A tail faces backwards, so its outline is mirrored compared with that of the body.
            outer.FlipHorizontal();
        var border = FormOutlineList(outer)[0];
        DropRepeatedEnd(border);
        // Outlines run clockwise. Ear clipping takes holes that way, but their border anticlockwise.
        border.Reverse();
        var holes = FormOutlineList(inner);
        holes.ForEach(DropRepeatedEnd);

        var triangles = new List<int>();
        // Ear clipping needs holes that don't touch the border, so it gets an enlarged one. Its triangles only name the indices of
        // their corners, and therefore also fit the real border.
        TriangulateFaceWithHoles(triangles, holes.Count == 0 ? border : Enlarge(border, holes), holes);
        List<ColoredVertex> vertices = [.. border, .. holes.SelectMany(static hole => hole)];
        connector.innerVertices = [.. Enumerable.Range(border.Count, vertices.Count - border.Count)];
        var face = connector.mesh.mesh;
        face.Name = "FaceMesh";
        // The ring faces the body, which is in front of a tail and behind a head.
        FillFace(face, [.. vertices.Select(static vertex => vertex with { color = SKColors.White })], triangles, front: tail);
        connector.LoadMesh(face);
    }

    /// <summary>Joins a line with another one that it meets. Returns false if there is none.</summary>
    static bool JoinAny(List<List<ColoredVertex>> lines, int i)
    {
        for (var j = i + 1; j < lines.Count; j++)
            if (TryJoin(lines, i, j) || TryJoin(lines, j, i))
                return true;
        return false;
    }

    static bool TryJoin(List<List<ColoredVertex>> lines, int first, int second)
    {
        if (!Meet(lines[first][^1], lines[second][0]))
            return false;
        lines[first].AddRange(lines[second].Skip(1));
        lines.RemoveAt(second);
        return true;
    }

    static void DropRepeatedEnd(List<ColoredVertex> line)
    {
        if (line.Count > 2 && Meet(line[^1], line[0]))
            line.RemoveAt(line.Count - 1);
    }

    static bool Meet(ColoredVertex a, ColoredVertex b) => Vector3.Distance(a.position, b.position) <= Utilities.errorRate;

    /// <summary>Returns the border scaled from the middle of the holes, so that a circle around them fits into it.</summary>
    static List<ColoredVertex> Enlarge(List<ColoredVertex> border, List<List<ColoredVertex>> holes)
    {
        var bounds = Box.Empty;
        foreach (var vertex in holes.SelectMany(static hole => hole))
            bounds = bounds.With(vertex.position);
        var middle = bounds.Centre;
        var radius = holes.Max(hole => hole.Max(vertex => Vector3.Distance(middle, vertex.position)));
        var nearestSide = border.Index().Min(corner => DistanceToSide(corner.Item.position, border[(corner.Index + 1) % border.Count].position));
        var growth = nearestSide >= radius ? MinGrowth : radius / MathF.Max(nearestSide, Utilities.errorRate) + GrowthMargin;
        return [.. border.Select(vertex => vertex with { position = middle + (vertex.position - middle) * growth })];

        float DistanceToSide(Vector3 from, Vector3 to)
        {
            var side = to - from;
            var share = side == Vector3.Zero ? 0 : Math.Clamp(Vector3.Dot(middle - from, side) / side.LengthSquared(), 0, 1);
            return Vector3.Distance(middle, from + side * share);
        }
    }

    static void FillFace(Mesh mesh, List<ColoredVertex> vertices, List<int> triangles, bool front)
    {
        // Ear clipping makes triangles that face -Z.
        if (front)
            for (var i = 0; i < triangles.Count; i += 3)
                (triangles[i + 1], triangles[i + 2]) = (triangles[i + 2], triangles[i + 1]);
        Vector3[] normals = [.. Enumerable.Repeat(front ? Vector3.UnitZ : -Vector3.UnitZ, vertices.Count)];
        mesh.Fill(
            [.. vertices.Select(static vertex => vertex.position)], [.. triangles], normals,
            [.. vertices.Select(static vertex => new Vector2(vertex.position.X, vertex.position.Y))],
            [.. vertices.Select(static vertex => vertex.color)]);
    }
}
