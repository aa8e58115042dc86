using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Thin lines in the world that are visible for one frame. To keep a line visible, add it in every frame.</summary>
public sealed class FrameLines
{
    const float WidthPixels = 2;

    static readonly SKPaint Paint = new() { IsAntialias = true, IsStroke = true, StrokeWidth = WidthPixels };

    readonly List<(Vector3 From, Vector3 To, Color Color)> _lines = [];

    public void Add(Vector3 from, Vector3 to, Color color)
    {
        _lines.Add((from, to, color));
        Redrawing.Request();
    }

    internal void BeginFrame()
    {
        if (_lines.Count == 0)
            return;
        _lines.Clear();
        Redrawing.Request();
    }

    internal void Draw(SKCanvas canvas, in View view)
    {
        foreach (var (from, to, color) in _lines)
        {
            var (start, end) = (view.ToPixels(from), view.ToPixels(to));
            Paint.Color = color;
            canvas.DrawLine(start.X, start.Y, end.X, end.Y, Paint);
        }
    }
}
