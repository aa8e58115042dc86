using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// A rectangle as it is drawn: its size, and the matrix from its own space to that of the window,
/// both with y down from the upper left corner.
/// </summary>
readonly struct PlacedRect
{
    public PlacedRect(RectTransform rect)
    {
        var size = rect.Size;
        var world = rect.ToWorld;
        var (left, top) = (-size.X * rect.Pivot.X, size.Y * (1 - rect.Pivot.Y));
        Size = new(size.X, size.Y);
        // The signs turn y around, which points up in the world and down here.
        Matrix = new(
            world.M11, -world.M21, left * world.M11 + top * world.M21 + world.M41,
            -world.M12, world.M22, Display.Height - (left * world.M12 + top * world.M22 + world.M42),
            0, 0, 1);
    }

    public SKSize Size { get; }
    public SKMatrix Matrix { get; }

    /// <summary>Returns the bounding box in the window, including a margin around the rectangle.</summary>
    public SKRect Bounds(float around) => Bounds(new SKRect(-around, -around, Size.Width + around, Size.Height + around));

    /// <summary>Returns the bounding box of a part of the rectangle in the window.</summary>
    public SKRect Bounds(SKRect part)
    {
        var x = part.MidX * Matrix.ScaleX + part.MidY * Matrix.SkewX + Matrix.TransX;
        var y = part.MidX * Matrix.SkewY + part.MidY * Matrix.ScaleY + Matrix.TransY;
        var width = MathF.Abs(part.Width * Matrix.ScaleX) + MathF.Abs(part.Height * Matrix.SkewX);
        var height = MathF.Abs(part.Width * Matrix.SkewY) + MathF.Abs(part.Height * Matrix.ScaleY);
        return SKRect.Create(x - width / 2, y - height / 2, width, height);
    }
}
