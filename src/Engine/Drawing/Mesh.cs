using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Triangles in space, made while the game runs. Seen from the front, their corners follow each other clockwise.</summary>
public sealed class Mesh
{
    readonly List<Vector3> _vertices = [], _normals = [];
    readonly List<Vector2> _uvs = [];
    readonly List<SKColor> _colors = [];
    readonly List<int> _triangles = [];

    public string Name { get; set; } = "";
    public ReadOnlySpan<Vector3> Vertices => CollectionsMarshal.AsSpan(_vertices);

    /// <summary>For each triangle the places of its three corners among the vertices.</summary>
    public ReadOnlySpan<int> Triangles => CollectionsMarshal.AsSpan(_triangles);

    /// <summary>For each vertex where the surface looks to.</summary>
    public ReadOnlySpan<Vector3> Normals => CollectionsMarshal.AsSpan(_normals);

    /// <summary>For each vertex its place in a texture.</summary>
    public ReadOnlySpan<Vector2> Uvs => CollectionsMarshal.AsSpan(_uvs);

    /// <summary>For each vertex its colour.</summary>
    public ReadOnlySpan<SKColor> Colors => CollectionsMarshal.AsSpan(_colors);

    public Box Bounds { get; private set; } = Box.Empty;

    /// <summary>Whether a colour passes over into another within a triangle.</summary>
    public bool IsBlended { get; private set; }

    /// <summary>How often it was filled; equal numbers mean that it looks the same.</summary>
    public int Fillings { get; private set; }

    /// <summary>
    /// Takes copies in place of what it held. Without normals, a vertex looks where its triangles look to on average, larger
    /// ones counting for more; without colours it is white.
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
