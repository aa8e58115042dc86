using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The size of the window's content, in pixels.</summary>
public static class Display
{
    public static int Width { get; private set; } = 540;
    public static int Height { get; private set; } = 960;
    public static Vector2 Size => new(Width, Height);

    /// <summary>
    /// The part of the window that the device doesn't cover, in pixels, with y up: Top is the lower edge and Bottom the upper
    /// one. On a desktop, this is the whole window.
    /// </summary>
    public static SKRect SafeArea => SKRect.Create(Width, Height);

    /// <summary>Dots per inch; 0 if unknown.</summary>
    public static float Dpi { get; set; }

    /// <summary>Raised when the size has changed.</summary>
    public static event Action? Resized;

    internal static void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || width == Width && height == Height)
            return;
        (Width, Height) = (width, height);
        Redrawing.Request();
        Resized.Raise(nameof(Display));
    }

    internal static void Reset(int width, int height)
    {
        Resized = null;
        (Width, Height) = (width, height);
        Dpi = 0;
    }
}
