using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Draws a ring around the control that has the keyboard focus. It must be in front of the controls.</summary>
sealed class FocusRing(KeyboardFocus focus) : Graphic
{
    const float Radius = 34, Width = 6, Gap = 4;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (focus.Chosen is not { } chosen)
            return;
        Span<Vector3> corners = stackalloc Vector3[4];
        chosen.Rect.GetWorldCorners(corners);
        var (lower, upper) = (FromCorner(corners[0]), FromCorner(corners[2]));
        canvas.DrawRing(SKRect.Inflate(new(lower.X, upper.Y, upper.X, lower.Y), Gap, Gap), Radius, Width, Theme.Accent.Now);
    }

    /// <summary>
    /// Converts a point of the window to one that is measured from this element's upper left corner, with y pointing down.
    /// </summary>
    Vector2 FromCorner(Vector3 windowPoint)
    {
        var (point, own) = (Rect.FromWindow(new(windowPoint.X, windowPoint.Y)), Rect.Rect);
        // The y axis of the rectangle points up, so its Bottom is the upper edge.
        return new(point.X - own.Left, own.Bottom - point.Y);
    }
}
