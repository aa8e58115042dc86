using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Draws paths and triangles that are needed for a single call. SkiaSharp would create an object for each, thousands per frame;
/// this calls its native library directly.
/// </summary>
static unsafe partial class SkiaDirect
{
    const string Library = "libSkiaSharp";

    /// <summary>Skia's mode in which every three corners make a triangle.</summary>
    const int Triangles = 0;

    /// <summary>Draws the path that was built, and resets the builder.</summary>
    public static void DrawOnce(this SKCanvas canvas, SKPathBuilder pen, SKPaint paint)
    {
        var path = sk_pathbuilder_detach_path(pen.Handle);
        sk_canvas_draw_path(canvas.Handle, path, paint.Handle);
        sk_path_delete(path);
    }

    /// <summary>Draws triangles with a colour at each corner.</summary>
    public static void DrawOnce(this SKCanvas canvas, ReadOnlySpan<Vector2> corners, ReadOnlySpan<SKColor> colors, ReadOnlySpan<ushort> triangles, SKPaint paint)
    {
        fixed (Vector2* places = corners)
        fixed (SKColor* tints = colors)
        fixed (ushort* order = triangles)
        {
            var vertices = sk_vertices_make_copy(Triangles, corners.Length, places, null, tints, triangles.Length, order);
            sk_canvas_draw_vertices(canvas.Handle, vertices, SKBlendMode.Modulate, paint.Handle);
            sk_vertices_unref(vertices);
        }
    }

    [LibraryImport(Library)]
    private static partial nint sk_pathbuilder_detach_path(nint pen);

    [LibraryImport(Library)]
    private static partial void sk_path_delete(nint path);

    [LibraryImport(Library)]
    private static partial void sk_canvas_draw_path(nint canvas, nint path, nint paint);

    [LibraryImport(Library)]
    private static partial nint sk_vertices_make_copy(int mode, int count, Vector2* places, Vector2* textures, SKColor* colors, int indexCount, ushort* indices);

    [LibraryImport(Library)]
    private static partial void sk_vertices_unref(nint vertices);

    [LibraryImport(Library)]
    private static partial void sk_canvas_draw_vertices(nint canvas, nint vertices, SKBlendMode mode, nint paint);
}
