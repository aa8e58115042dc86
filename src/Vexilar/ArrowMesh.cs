using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>
/// Buffers for vertices and triangles that become a <see cref="Mesh"/>. Triangles are added with indices that count from <see
/// cref="startVertexIndex"/>, so that each piece can number its own vertices from 0. Clearing keeps the buffers' capacity.
/// </summary>
public sealed class ArrowMesh
{
    public ArrowMesh() { }

    /// <summary>Copies the buffers of another mesh.</summary>
    public ArrowMesh(ArrowMesh m)
    {
        vertices.AddRange(m.vertices);
        triangles.AddRange(m.triangles);
        uvs.AddRange(m.uvs);
        colors.AddRange(m.colors);
        normals.AddRange(m.normals);
        (name, startVertexIndex) = (m.name, m.startVertexIndex);
    }

    public List<Vector3> vertices { get; } = [];

    /// <summary>Vertex indices, three for each triangle.</summary>
    public List<int> triangles { get; } = [];

    public List<Vector2> uvs { get; } = [];
    public List<SKColor> colors { get; } = [];
    public List<Vector3> normals { get; } = [];
    public string name { get; set; } = "";

    /// <summary>The index of the first vertex of the piece that is being added.</summary>
    public int startVertexIndex { get; set; }

    public Mesh mesh { get; set; } = new();

    public void ClearMesh()
    {
        startVertexIndex = 0;
        vertices.Clear();
        triangles.Clear();
        uvs.Clear();
        colors.Clear();
        normals.Clear();
    }

    public void AddVertex(Vector3 position, Vector2 uv, Vector3 normal, SKColor color)
    {
        vertices.Add(position);
        uvs.Add(uv);
        normals.Add(normal);
        colors.Add(color);
    }

    public void AddTriangle(int a, int b, int c)
    {
        triangles.Add(a + startVertexIndex);
        triangles.Add(b + startVertexIndex);
        triangles.Add(c + startVertexIndex);
    }

    /// <summary>Begins a new piece: its first vertex is the next one that is added.</summary>
    public void UpdateStartVertexIndex() => startVertexIndex = vertices.Count;

    public void GenerateMesh()
    {
        mesh.Name = name;
        mesh.Fill(
            CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(triangles),
            CollectionsMarshal.AsSpan(normals), CollectionsMarshal.AsSpan(uvs), CollectionsMarshal.AsSpan(colors));
    }

    public void PushToMesh(MeshFilter meshFilter)
    {
        GenerateMesh();
        meshFilter.Mesh = mesh;
    }
}
