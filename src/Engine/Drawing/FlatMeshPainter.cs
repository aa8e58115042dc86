using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Draws a mesh that lies flat or has one colour. Its triangles are filled as one outline: so its edges are smooth, and
/// nothing shows where they meet.
/// </summary>
sealed class FlatMeshPainter
{
    readonly SKPaint _paint = new() { IsAntialias = true };
    readonly SKPathBuilder _pen = new();

    /// <param name="pixels">Where the vertices are seen.</param>
    public void Draw(SKCanvas canvas, Mesh mesh, ReadOnlySpan<Vector3> pixels, Color tint)
    {
        // All in the first colour, the others over it: else the ground would shine through between two of them.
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
        Span<SKPoint> corners = stackalloc SKPoint[3];
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (pixels[triangles[i]], pixels[triangles[i + 1]], pixels[triangles[i + 2]]);
            if (!SolidMeshPainter.IsFront(a, b, c))
                continue;
            (corners[0], corners[1], corners[2]) = (new(a.X, a.Y), new(b.X, b.Y), new(c.X, c.Y));
            _pen.AddPoly(corners, close: true);
        }
        _paint.Color = tint * (Color)color;
        canvas.DrawOnce(_pen, _paint);
    }
}
