using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws the front faces of the mesh in the object's <see cref="MeshFilter"/>.</summary>
public sealed class MeshRenderer : Drawable
{
    static readonly List<Vector3> Pixels = [];
    static readonly FlatMeshPainter Flat = new();
    static readonly SolidMeshPainter Solid = new();

    MeshFilter? _filter;

    /// <summary>The colour that the vertex colours are multiplied by.</summary>
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The lighting; null for the same brightness on all sides.</summary>
    public Light? Light { get; set => Change(ref field, value); }

    Mesh? Mesh => (_filter ??= Get<MeshFilter>())?.Mesh;

    protected override (object? Thing, int Version) Shown => (Mesh, Mesh?.Fillings ?? 0);

    protected override Box Measure() => Mesh?.Bounds.In(Transform.ToWorld) ?? Box.Empty;

    protected override void Draw(SKCanvas canvas, in View view)
    {
        if (Mesh is not { Triangles.Length: > 0 } mesh || Color.A <= 0)
            return;
        var pixels = PixelsOf(mesh, view);
        if (Light is null && !mesh.IsBlended)
            Flat.Draw(canvas, mesh, pixels, Color);
        else
            Solid.Draw(canvas, mesh, pixels, Color, Light, view.MatrixOf(Transform));
    }

    /// <summary>
    /// Covers the mesh by rectangles; a bent band needs several. A new one starts where extending the last one would
    /// cover more area than a separate rectangle.
    /// </summary>
    protected internal override void AddParts(in View view, List<SKRect> parts)
    {
        if (Mesh is not { Triangles.Length: > 0 } mesh)
            return;
        var pixels = PixelsOf(mesh, view);
        var part = RectOf(mesh.Triangles[..3], pixels);
        for (var i = 3; i < mesh.Triangles.Length; i += 3)
        {
            var next = RectOf(mesh.Triangles.Slice(i, 3), pixels);
            var both = SKRect.Union(part, next);
            if (both.Width * both.Height > part.Width * part.Height + next.Width * next.Height)
            {
                parts.Add(WithRim(part));
                both = next;
            }
            part = both;
        }
        parts.Add(WithRim(part));

        static SKRect WithRim(SKRect part) => SKRect.Inflate(part, SolidMeshPainter.RimPixels, SolidMeshPainter.RimPixels);
    }

    ReadOnlySpan<Vector3> PixelsOf(Mesh mesh, in View view)
    {
        var matrix = view.MatrixOf(Transform);
        Pixels.Clear();
        foreach (var vertex in mesh.Vertices)
            Pixels.Add(Vector3.Transform(vertex, matrix));
        return CollectionsMarshal.AsSpan(Pixels);
    }

    static SKRect RectOf(ReadOnlySpan<int> corners, ReadOnlySpan<Vector3> pixels)
    {
        var (a, b, c) = (pixels[corners[0]], pixels[corners[1]], pixels[corners[2]]);
        var (min, max) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        return new(min.X, min.Y, max.X, max.Y);
    }
}
