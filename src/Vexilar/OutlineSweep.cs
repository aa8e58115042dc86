using System.Numerics;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>The source of an extruded outline's colours: one for the whole ring, one for each edge, or one for each point.</summary>
enum OutlineColoring { Whole, PerEdge, PerPoint }

/// <summary>Extrudes an outline ring by ring; <see cref="Join"/> connects the last two.</summary>
/// <param name="scalesTexture">Whether the texture keeps its size where the outline is scaled, and is centred, as on tips.
/// Otherwise it is stretched, as on bodies.</param>
sealed class OutlineSweep(bool scalesTexture = false)
{
    /// <summary>The number of a ring's points in each of the arrow's meshes.</summary>
    readonly List<int> _pointsInRing = [];

    /// <summary>The number of points in each mesh whose edges <see cref="Join"/> has already connected.</summary>
    readonly List<int> _joinedPoints = [];

    List<ArrowRenderer> _arrowRenderers = [];
    List<OutlineEdge> _edges = [];
    OutlineColoring _coloring;

    public void Begin(List<ArrowRenderer> arrowRenderers, Outline outline, OutlineColoring coloring)
    {
        (_arrowRenderers, _edges, _coloring) = (arrowRenderers, outline.edges, coloring);
        Clear(_pointsInRing);
        foreach (var edge in _edges)
            _pointsInRing[edge.meshIndex] += edge.points.Count;
    }

    /// <param name="normalRotation">The rotation of the normals, which differs from that of the ring at smooth bends.</param>
    /// <param name="travelled">The length of the path up to this ring, for the texture.</param>
    /// <returns>The colour of the ring's last point, for the faces that close the outline's ends.</returns>
    public SKColor AddRing(Vector3 position, Quaternion rotation, Quaternion normalRotation, Vector2 scale, float travelled, SKColor color)
    {
        var textureScale = scalesTexture ? scale : Vector2.One;
        foreach (var edge in _edges)
        {
            if (_coloring == OutlineColoring.PerEdge)
                color = edge.color;
            var mesh = _arrowRenderers[edge.meshIndex].arrowMesh;
            // Centres the texture on an edge that runs from right to left.
            var textureX = scalesTexture ? -scale.X * edge.points[0].position.X : 0;
            for (var i = 0; i < edge.points.Count; i++)
            {
                var point = edge.points[i];
                if (_coloring == OutlineColoring.PerPoint)
                    color = point.color;
                if (i > 0)
                    textureX += (textureScale * (point.position - edge.points[i - 1].position)).Length();
                var normal = Vector3.Transform(new Vector3(point.normal, 0), normalRotation);
                mesh.AddVertex(position + Vector3.Transform(new Vector3(scale * point.position, 0), rotation), new(textureX, travelled), normal, color);
            }
        }
        return color;
    }

    /// <summary>Adds the triangles between the last two rings.</summary>
    public void Join()
    {
        Clear(_joinedPoints);
        for (var i = 0; i < _arrowRenderers.Count; i++)
            _arrowRenderers[i].arrowMesh.startVertexIndex = _arrowRenderers[i].arrowMesh.vertices.Count - 2 * _pointsInRing[i];
        foreach (var edge in _edges)
        {
            var (mesh, ring) = (_arrowRenderers[edge.meshIndex].arrowMesh, _pointsInRing[edge.meshIndex]);
            var first = _joinedPoints[edge.meshIndex];
            for (var i = first; i < first + edge.points.Count - 1; i++)
            {
                mesh.AddTriangle(i, i + ring, i + 1);
                mesh.AddTriangle(i + 1, i + ring, i + ring + 1);
            }
            _joinedPoints[edge.meshIndex] += edge.points.Count;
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
