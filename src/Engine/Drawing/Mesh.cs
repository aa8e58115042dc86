using System.Numerics;

namespace Engine.Drawing;

/// <summary>Triangles in space, made while the game runs. Seen from the front, their corners follow each other clockwise.</summary>
public sealed class Mesh
{
    /// <param name="triangles">For each triangle the places of its three corners among the vertices.</param>
    public Mesh(Vector3[] vertices, int[] triangles)
    {
        foreach (var index in triangles)
            if ((uint)index >= vertices.Length)
                throw new ArgumentException($"There are {vertices.Length} vertices and none with the number {index}", nameof(triangles));
        Vertices = vertices;
        Triangles = triangles;
        Normals = NormalsOf(vertices, triangles);
        foreach (var vertex in vertices)
            Bounds = Bounds.With(vertex);
    }

    public string Name { get; init; } = "";
    public IReadOnlyList<Vector3> Vertices { get; }
    public IReadOnlyList<int> Triangles { get; }

    /// <summary>For each vertex its place in a texture, from 0 to 1; or none.</summary>
    public IReadOnlyList<Vector2> Uvs { get; init; } = [];

    /// <summary>For each vertex where its triangles look to on average; larger ones count for more.</summary>
    public IReadOnlyList<Vector3> Normals { get; }

    public Box Bounds { get; } = Box.Empty;

    static Vector3[] NormalsOf(Vector3[] vertices, int[] triangles)
    {
        var normals = new Vector3[vertices.Length];
        foreach (var corners in triangles.Chunk(3))
        {
            var origin = vertices[corners[0]];
            var normal = Vector3.Cross(vertices[corners[1]] - origin, vertices[corners[2]] - origin);
            foreach (var corner in corners)
                normals[corner] += normal;
        }
        return Array.ConvertAll(normals, Maths.Normalize);
    }
}
