using System.Numerics;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>The source of an extruded outline's colours: one for the whole ring, one for each edge, or one for each point.</summary>
enum OutlineColoring { Whole, PerEdge, PerPoint }

/// <summary>
/// Extrudes an outline: each call of <see cref="AddRing"/> adds the outline's points at a place of the path, and
/// <see cref="Join"/> connects the last two of these rings.
/// </summary>
/// <param name="isTip">
/// Whether a tip is extruded. Its texture keeps its size where the outline is scaled, and begins at the negated x of each edge's
/// first point. On a body, the texture is stretched, and begins at 0.
/// </param>
sealed class OutlineSweep(bool isTip = false)
{
    /// <summary>The number of a ring's points in each of the arrow's meshes.</summary>
    readonly List<int> _pointsInRing = [];

    /// <summary>The index in the ring at which the next edge begins, for each mesh.</summary>
    readonly List<int> _edgeStarts = [];

    List<ArrowRenderer> _arrowRenderers = [];
    List<OutlineEdge> _edges = [];
    OutlineColoring _coloring;

    /// <summary>The colour of the last added point. The faces that close the outline's ends have the same one.</summary>
    public SKColor LastColor { get; private set; }

    public void Begin(List<ArrowRenderer> arrowRenderers, Outline outline, OutlineColoring coloring)
    {
        _arrowRenderers = arrowRenderers;
        _edges = outline.edges;
        _coloring = coloring;
        Clear(_pointsInRing);
        foreach (var edge in _edges)
            _pointsInRing[edge.meshIndex] += edge.points.Count;
    }

    /// <param name="normalRotation">The rotation of the normals, which differs from that of the ring at smooth bends.</param>
    /// <param name="travelled">The texture coordinate along the path.</param>
    /// <param name="color">The colour of the ring, unless its edges or points have their own.</param>
    public void AddRing(Vector3 position, Quaternion rotation, Quaternion normalRotation, Vector2 scale, float travelled, SKColor color)
    {
        LastColor = color;
        var textureScale = isTip ? scale : Vector2.One;
        foreach (var edge in _edges)
        {
            var mesh = _arrowRenderers[edge.meshIndex].arrowMesh;
            var textureX = isTip ? -(scale.X * edge.points[0].position.X) : 0;
            for (var i = 0; i < edge.points.Count; i++)
            {
                var point = edge.points[i];
                if (i > 0)
                    textureX += (textureScale * (point.position - edge.points[i - 1].position)).Length();
                LastColor = _coloring switch
                {
                    OutlineColoring.PerEdge => edge.color,
                    OutlineColoring.PerPoint => point.color,
                    _ => color,
                };
                var vertex = position + Vector3.Transform(new Vector3(scale * point.position, 0), rotation);
                var normal = Vector3.Transform(new Vector3(point.normal, 0), normalRotation);
                mesh.AddVertex(vertex, uv: new(textureX, travelled), normal, LastColor);
            }
        }
    }

    /// <summary>Adds the triangles between the last two rings.</summary>
    public void Join()
    {
        Clear(_edgeStarts);
        for (var i = 0; i < _arrowRenderers.Count; i++)
        {
            var mesh = _arrowRenderers[i].arrowMesh;
            mesh.startVertexIndex = mesh.vertices.Count - 2 * _pointsInRing[i];
        }
        foreach (var edge in _edges)
        {
            var mesh = _arrowRenderers[edge.meshIndex].arrowMesh;
            // A point of the last ring comes this many vertices after the same point of the ring before.
            var ring = _pointsInRing[edge.meshIndex];
            var start = _edgeStarts[edge.meshIndex];
            var end = start + edge.points.Count;
            for (var i = start; i < end - 1; i++)
            {
                mesh.AddTriangle(i, i + ring, i + 1);
                mesh.AddTriangle(i + 1, i + ring, i + ring + 1);
            }
            _edgeStarts[edge.meshIndex] = end;
        }
    }

    /// <summary>Sets the count of each mesh to 0.</summary>
    void Clear(List<int> counts)
    {
        counts.Clear();
        foreach (var _ in _arrowRenderers)
            counts.Add(0);
    }
}
