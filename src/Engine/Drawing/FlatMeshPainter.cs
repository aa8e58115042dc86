using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Draws a mesh without lighting, whose triangles each have a single colour. Consecutive triangles that share an edge are joined
/// to one outline, for smooth edges and no visible seams.
/// </summary>
sealed class FlatMeshPainter
{
    readonly SKPaint _paint = new() { IsAntialias = true };
    readonly SKPathBuilder _pen = new();
    readonly List<SKPoint> _outline = [];
    int _newestCorner;

    /// <param name="pixels">The positions of the vertices, in pixels.</param>
    public void Draw(SKCanvas canvas, Mesh mesh, ReadOnlySpan<Vector3> pixels, Color tint)
    {
        // Draws all triangles in the first colour, then those of other colours over them. Otherwise the background would be
        // visible along the edges between two colours.
        var triangles = mesh.Triangles;
        var colors = mesh.Colors;
        var first = colors[triangles[0]];
        Fill(canvas, triangles, pixels, first, tint);
        for (var i = 0; i < triangles.Length;)
        {
            var (start, color) = (i, colors[triangles[i]]);
            while (i < triangles.Length && colors[triangles[i]] == color)
                i += 3;
            if (color != first)
                Fill(canvas, triangles[start..i], pixels, color, tint);
        }
    }

    void Fill(SKCanvas canvas, ReadOnlySpan<int> triangles, ReadOnlySpan<Vector3> pixels, SKColor color, Color tint)
    {
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (pixels[triangles[i]], pixels[triangles[i + 1]], pixels[triangles[i + 2]]);
            if (SolidMeshPainter.IsFront(a, b, c))
                Add(new(a.X, a.Y), new(b.X, b.Y), new(c.X, c.Y));
        }
        Finish();
        _paint.Color = tint * (Color)color;
        canvas.DrawOnce(_pen, _paint);
    }

    /// <summary>
    /// Extends the outline by a triangle that shares one of the edges near its newest corner, or else starts a new outline.
    /// </summary>
    void Add(SKPoint a, SKPoint b, SKPoint c)
    {
        // Tries the edge that ends at the newest corner, the one that begins there, and the next one.
        for (var i = 0; i < 3 && _outline.Count > 0; i++)
        {
            var to = (_newestCorner + i) % _outline.Count;
            var from = to == 0 ? _outline.Count - 1 : to - 1;
            // The adjacent triangle has this edge in the opposite direction.
            if (Tip(_outline[to], _outline[from], a, b, c) is not { } tip)
                continue;
            _outline.Insert(to, tip);
            _newestCorner = to;
            return;
        }
        Finish();
        _outline.Add(a);
        _outline.Add(b);
        _outline.Add(c);
    }

    /// <summary>Returns the third corner of the triangle if this is one of its edges, otherwise null.</summary>
    static SKPoint? Tip(SKPoint from, SKPoint to, SKPoint a, SKPoint b, SKPoint c)
    {
        if (from == a && to == b)
            return c;
        if (from == b && to == c)
            return a;
        return from == c && to == a ? b : null;
    }

    void Finish()
    {
        if (_outline.Count > 0)
            _pen.AddPoly(CollectionsMarshal.AsSpan(_outline), close: true);
        _outline.Clear();
        _newestCorner = 0;
    }
}
