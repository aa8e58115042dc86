using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws a band of varying width and colour as triangles with soft edges. Lengths are in pixels.</summary>
sealed class Ribbon
{
    /// <summary>Half the width of the soft edge, in pixels. Without it the triangles would have hard edges.</summary>
    const float Rim = 0.5f;

    /// <summary>The maximum number of sections, as vertex indices have 16 bits.</summary>
    const int MaxSections = 16_000;

    /// <summary>The vertices across a section: the outer and the inner end of the soft edge on both sides.</summary>
    const int CornersOfSection = 4;

    /// <summary>The indices of the triangles between two sections: two triangles in each of three strips.</summary>
    const int IndicesOfStep = 3 * 2 * 3;

    static readonly SKPaint Paint = new() { Color = SKColors.White };

    readonly List<(Vector2 At, float Half, Color Color)> _sections = [];
    readonly List<Vector2> _corners = [];
    readonly List<SKColor> _colors = [];
    readonly List<ushort> _triangles = [];

    public void Clear() => _sections.Clear();

    /// <summary>Extends the band to this point.</summary>
    public void Add(Vector2 at, float half, Color color)
    {
        if (_sections.Count < MaxSections && (_sections.Count == 0 || _sections[^1].At != at))
            _sections.Add((at, half, color));
    }

    public void Draw(SKCanvas canvas)
    {
        if (_sections.Count < 2)
            return;
        _corners.Clear();
        _colors.Clear();
        for (var i = 0; i < _sections.Count; i++)
            AddCorners(i);
        var steps = _sections.Count - 1;
        // The indices are the same for every band, so only those missing for a longer one are added.
        for (var step = _triangles.Count / IndicesOfStep; step < steps; step++)
            AddTriangles(step * CornersOfSection);
        canvas.DrawOnce(
            CollectionsMarshal.AsSpan(_corners),
            CollectionsMarshal.AsSpan(_colors),
            CollectionsMarshal.AsSpan(_triangles)[..(steps * IndicesOfStep)],
            Paint);
    }

    void AddCorners(int i)
    {
        var (at, half, color) = _sections[i];
        var before = _sections[Math.Max(i - 1, 0)].At;
        var after = _sections[Math.Min(i + 1, _sections.Count - 1)].At;
        var direction = after - before;
        var right = direction == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(new(-direction.Y, direction.X));
        ReadOnlySpan<float> places = [half + Rim, MathF.Max(half - Rim, 0), -MathF.Max(half - Rim, 0), -half - Rim];
        SKColor full = color, clear = color.WithAlpha(0);
        ReadOnlySpan<SKColor> colors = [clear, full, full, clear];
        for (var corner = 0; corner < CornersOfSection; corner++)
        {
            _corners.Add(at + right * places[corner]);
            _colors.Add(colors[corner]);
        }
    }

    void AddTriangles(int first)
    {
        for (var corner = first; corner < first + CornersOfSection - 1; corner++)
        {
            var next = corner + CornersOfSection;
            _triangles.AddRange([(ushort)corner, (ushort)(corner + 1), (ushort)next, (ushort)next, (ushort)(corner + 1), (ushort)(next + 1)]);
        }
    }
}
