using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Draws a mesh with lighting or colour gradients. There is no depth buffer, so it draws the farthest triangles first. Triangles
/// have hard edges, so a soft rim is added along the silhouette.
/// </summary>
sealed class SolidMeshPainter
{
    public const float RimPixels = 1;

    /// <summary>The approximate height of a triangle, in pixels, below which it counts as seen edge-on.</summary>
    const float MinThickness = 0.005f;

    /// <summary>The distance below which two vertices are treated as one, in units of the mesh.</summary>
    const float PlaceSize = 1e-4f;

    /// <summary>The exponent of the highlight: the higher, the smaller it is.</summary>
    const float Gloss = 24;

    readonly SKPaint _paint = new();
    readonly List<SKColor> _colors = [];
    readonly Dictionary<(int, int, int), int> _places = [];
    readonly List<int> _placeNumbers = [], _order = [];
    readonly List<float> _depths = [];
    readonly HashSet<(int From, int To)> _edges = [];
    readonly List<Vector2> _corners = [];
    readonly List<SKColor> _cornerColors = [];

    /// <summary>
    /// Whether the corners appear in clockwise order, so that the triangle faces the camera. False if it is seen almost edge-on,
    /// as it would only leave specks.
    /// </summary>
    public static bool IsFront(Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac) = (new Vector2(b.X - a.X, b.Y - a.Y), new Vector2(c.X - a.X, c.Y - a.Y));
        return ab.X * ac.Y - ab.Y * ac.X > MinThickness * (MathF.Abs(ab.X) + MathF.Abs(ab.Y) + MathF.Abs(ac.X) + MathF.Abs(ac.Y));
    }

    /// <param name="pixels">The positions of the vertices in pixels; z is their distance from the camera.</param>
    /// <param name="toPixels">The matrix from the mesh's space to these pixels.</param>
    public void Draw(SKCanvas canvas, Mesh mesh, ReadOnlySpan<Vector3> pixels, Color tint, Light? light, in Matrix4x4 toPixels)
    {
        Illuminate(mesh, light, toPixels);
        FindPlaces(mesh.Vertices);
        SortFront(mesh.Triangles, pixels);
        _corners.Clear();
        _cornerColors.Clear();
        foreach (var first in _order)
        {
            var (a, b, c) = (mesh.Triangles[first], mesh.Triangles[first + 1], mesh.Triangles[first + 2]);
            AddRim(a, b, pixels);
            AddRim(b, c, pixels);
            AddRim(c, a, pixels);
            Add(pixels[a], _colors[a]);
            Add(pixels[b], _colors[b]);
            Add(pixels[c], _colors[c]);
        }
        _paint.Color = tint;
        if (_corners.Count > 0)
            canvas.DrawOnce(CollectionsMarshal.AsSpan(_corners), CollectionsMarshal.AsSpan(_cornerColors), [], _paint);
    }

    void Illuminate(Mesh mesh, Light? light, in Matrix4x4 toPixels)
    {
        _colors.Clear();
        if (light is null)
        {
            _colors.AddRange(mesh.Colors);
            return;
        }
        // The matrix turns the normals into the camera's space, but also scales them to pixels, with y down. A division undoes that.
        var pixelsPerUnit = new Vector3(toPixels.M11, toPixels.M21, toPixels.M31).Length();
        var depthPerUnit = new Vector3(toPixels.M13, toPixels.M23, toPixels.M33).Length();
        var pixelScale = new Vector3(pixelsPerUnit, -pixelsPerUnit, depthPerUnit);
        // The normal of the surfaces with the highlight, between the light and the camera, which is at negative z.
        var brightest = Vector3.Normalize(new(light.From, -1));
        for (var i = 0; i < mesh.Colors.Length; i++)
        {
            var normal = Maths.Normalize(Vector3.TransformNormal(mesh.Normals[i], toPixels) / pixelScale);
            var facingSideways = 1 - MathF.Abs(normal.Z);
            var facingLight = Vector2.Dot(new(normal.X, normal.Y), light.From);
            var brightness = 1 - light.Shade * facingSideways + light.Shade * facingLight;
            // Subtracts the highlight of a surface that faces the camera, so that it keeps its own colour.
            var shine = light.Shine * (MathF.Pow(MathF.Max(0, Vector3.Dot(normal, brightest)), Gloss) - MathF.Pow(-brightest.Z, Gloss));
            _colors.Add(Lit(mesh.Colors[i], brightness, MathF.Max(0, shine)));
        }
    }

    static SKColor Lit(SKColor color, float brightness, float white)
    {
        return new(Lit(color.Red), Lit(color.Green), Lit(color.Blue), color.Alpha);

        byte Lit(byte channel) => (byte)Math.Clamp(float.Lerp(channel * brightness, 255, white), 0, 255);
    }

    /// <summary>
    /// Assigns the same number to vertices in the same position, as adjacent triangles often have separate vertices.
    /// </summary>
    void FindPlaces(ReadOnlySpan<Vector3> vertices)
    {
        _places.Clear();
        _placeNumbers.Clear();
        foreach (var vertex in vertices)
        {
            var scaled = vertex / PlaceSize;
            var place = (Maths.Round(scaled.X), Maths.Round(scaled.Y), Maths.Round(scaled.Z));
            ref var number = ref CollectionsMarshal.GetValueRefOrAddDefault(_places, place, out var isKnown);
            if (!isKnown)
                number = _places.Count;
            _placeNumbers.Add(number);
        }
    }

    /// <summary>
    /// Fills <see cref="_order"/> with the first indices of all triangles that face the camera, the farthest triangle first, and
    /// <see cref="_edges"/> with their edges.
    /// </summary>
    void SortFront(ReadOnlySpan<int> triangles, ReadOnlySpan<Vector3> pixels)
    {
        _order.Clear();
        _depths.Clear();
        _edges.Clear();
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            if (!IsFront(pixels[a], pixels[b], pixels[c]))
                continue;
            _order.Add(i);
            _depths.Add(-(pixels[a].Z + pixels[b].Z + pixels[c].Z));
            _edges.Add((_placeNumbers[a], _placeNumbers[b]));
            _edges.Add((_placeNumbers[b], _placeNumbers[c]));
            _edges.Add((_placeNumbers[c], _placeNumbers[a]));
        }
        CollectionsMarshal.AsSpan(_depths).Sort(CollectionsMarshal.AsSpan(_order));
    }

    /// <summary>Adds a soft rim along an edge, unless another visible triangle continues there.</summary>
    void AddRim(int from, int to, ReadOnlySpan<Vector3> pixels)
    {
        if (_edges.Contains((_placeNumbers[to], _placeNumbers[from])))
            return;
        var direction = pixels[to] - pixels[from];
        var outwards = Maths.Normalize(new(direction.Y, -direction.X, 0)) * RimPixels;
        var (fromColor, toColor) = (_colors[from], _colors[to]);
        Add(pixels[from], fromColor);
        Add(pixels[to], toColor);
        Add(pixels[from] + outwards, fromColor.WithAlpha(0));
        Add(pixels[to], toColor);
        Add(pixels[to] + outwards, toColor.WithAlpha(0));
        Add(pixels[from] + outwards, fromColor.WithAlpha(0));
    }

    void Add(Vector3 pixel, SKColor color)
    {
        _corners.Add(new(pixel.X, pixel.Y));
        _cornerColors.Add(color);
    }
}
