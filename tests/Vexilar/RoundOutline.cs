using System.Numerics;
using Quillon.Vexilar;

namespace VexilarTests;

static class RoundOutline
{
    /// <summary>Creates a circular outline with a diameter of one unit, and with faces for both ends.</summary>
    /// <param name="maxMeshes">The number of meshes over which the outline's halves and faces are distributed.</param>
    public static Outline Make(int points, int maxMeshes = 1)
    {
        var halves = Enumerable.Range(0, 2).Select(half => new OutlineEdge
        {
            meshIndex = half % maxMeshes,
            points = [.. Enumerable.Range(0, points / 2 + 1).Select(i => new OutlineEdgePoint { position = PointAt(half * points / 2 + i) })],
        });
        var outline = new Outline { edges = [.. halves] };
        outline.CalculateSmoothNormals();
        var (back, front) = (new MeshItem(), new MeshItem { meshIndex = maxMeshes - 1 });
        Outline.GenerateFaceMesh(back, outline, front: false);
        Outline.GenerateFaceMesh(front, outline, front: true);
        (outline.backFaceMeshes, outline.frontFaceMeshes) = ([back], [front]);
        return outline;

        Vector2 PointAt(int i)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * i / points);
            return new Vector2(-cosine, sine) / 2;
        }
    }
}
