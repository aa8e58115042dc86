using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// A mesh of triangles, created at runtime. Seen from the front, the corners of a triangle are in clockwise order.
/// </summary>
public sealed class Mesh
{
    readonly List<Vector3> _vertices = [], _normals = [];
    readonly List<Vector2> _uvs = [];
    readonly List<SKColor> _colors = [];
    readonly List<int> _triangles = [];

    public string Name { get; set; } = "";
    public ReadOnlySpan<Vector3> Vertices => CollectionsMarshal.AsSpan(_vertices);

    /// <summary>The vertex indices of the corners, three for each triangle.</summary>
    public ReadOnlySpan<int> Triangles => CollectionsMarshal.AsSpan(_triangles);

    /// <summary>The direction that the surface faces at each vertex.</summary>
    public ReadOnlySpan<Vector3> Normals => CollectionsMarshal.AsSpan(_normals);

    /// <summary>The texture coordinates of each vertex.</summary>
    public ReadOnlySpan<Vector2> Uvs => CollectionsMarshal.AsSpan(_uvs);

    /// <summary>The colour of each vertex.</summary>
    public ReadOnlySpan<SKColor> Colors => CollectionsMarshal.AsSpan(_colors);

    public Box Bounds { get; private set; } = Box.Empty;

    /// <summary>Whether any triangle has corners of different colours.</summary>
    public bool IsBlended { get; private set; }

    /// <summary>The number of calls to <see cref="Fill"/>. While it stays the same, so does the mesh.</summary>
    public int Fillings { get; private set; }

    /// <summary>
    /// Replaces the mesh by copies of these values. If there are no normals, they are computed as the average of the adjacent
    /// triangles, weighted by their area. If there are no colours, the mesh is white.
    /// </summary>
    public void Fill(
        ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> triangles,
        ReadOnlySpan<Vector3> normals = default, ReadOnlySpan<Vector2> uvs = default, ReadOnlySpan<SKColor> colors = default)
    {
        foreach (var index in triangles)
            if ((uint)index >= vertices.Length)
                throw new ArgumentException($"There are {vertices.Length} vertices and none with the number {index}", nameof(triangles));
        Replace(_vertices, vertices);
        Replace(_triangles, triangles);
        Replace(_normals, normals, vertices.Length, Vector3.Zero);
        Replace(_uvs, uvs, vertices.Length, Vector2.Zero);
        Replace(_colors, colors, vertices.Length, SKColors.White);
        if (normals.IsEmpty)
            FindNormals();
        Bounds = Box.Empty;
        foreach (var vertex in vertices)
            Bounds = Bounds.With(vertex);
        IsBlended = HasBlendedTriangle();
        Fillings++;
        Redrawing.Request();
    }

    static void Replace<T>(List<T> list, ReadOnlySpan<T> values)
    {
        list.Clear();
        list.AddRange(values);
    }

    static void Replace<T>(List<T> list, ReadOnlySpan<T> values, int count, T missing)
    {
        if (!values.IsEmpty && values.Length != count)
            throw new ArgumentException($"There are {count} vertices and {values.Length} values for them");
        Replace(list, values);
        if (!values.IsEmpty)
            return;
        CollectionsMarshal.SetCount(list, count);
        CollectionsMarshal.AsSpan(list).Fill(missing);
    }

    void FindNormals()
    {
        for (var i = 0; i < _triangles.Count; i += 3)
        {
            var (a, b, c) = (_triangles[i], _triangles[i + 1], _triangles[i + 2]);
            var normal = Vector3.Cross(_vertices[b] - _vertices[a], _vertices[c] - _vertices[a]);
            _normals[a] += normal;
            _normals[b] += normal;
            _normals[c] += normal;
        }
        foreach (ref var normal in CollectionsMarshal.AsSpan(_normals))
            normal = Maths.Normalize(normal);
    }

    bool HasBlendedTriangle()
    {
        for (var i = 0; i < _triangles.Count; i += 3)
            if (_colors[_triangles[i]] != _colors[_triangles[i + 1]] || _colors[_triangles[i]] != _colors[_triangles[i + 2]])
                return true;
        return false;
    }
}
