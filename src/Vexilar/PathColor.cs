using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>Whether a length is a share of the whole or given in units.</summary>
public enum PathColorMode { Percentage, Fixed }

/// <summary>A stretch of an arrow's body with a gradient between two colours.</summary>
public sealed class PathColor
{
    public PathColor() { }

    public PathColor(PathColor p)
    {
        colorMode = p.colorMode;
        percentage = p.percentage;
        length = p.length;
        startColor = p.startColor;
        endColor = p.endColor;
    }

    public PathColorMode colorMode { get; set; }

    /// <summary>The length as a share of the body's length.</summary>
    public float percentage { get; set; } = 1;

    /// <summary>The length in units. The body's renderer computes it if it is given as a share.</summary>
    public float length { get; set; } = 1;

    public SKColor startColor { get; set; } = SKColors.White;
    public SKColor endColor { get; set; } = SKColors.White;

    /// <summary>Interpolates between two colours, with each channel rounded down.</summary>
    public static SKColor Blend(SKColor a, SKColor b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new(Channel(a.Red, b.Red), Channel(a.Green, b.Green), Channel(a.Blue, b.Blue), Channel(a.Alpha, b.Alpha));

        byte Channel(byte from, byte to) => (byte)(from + (to - from) * share);
    }
}
