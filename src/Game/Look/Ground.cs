using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The ground of a whole screen, out to the window's edges: a little lighter towards its upper end, or around a point.</summary>
public class Ground : Graphic, ISurfaced
{
    /// <summary>How far the light at the upper end reaches down.</summary>
    const float ReachFromTop = 680;

    readonly SKPaint _paint = new() { IsDither = true };
    (Color Light, Color Dark, SKSize Size) _painted;

    /// <summary>The middle of the light, from the upper left corner of the screen's column.</summary>
    public Vector2? LightAt { get; init; }

    /// <summary>That <see cref="LightAt"/> is meant for a screen of usual height, and stays as far from the middle of a taller one.</summary>
    public bool IsCentred { get; init; }

    /// <summary>How far the light reaches around its middle.</summary>
    public float LightRadius { get; init; } = 900;

    public ThemeColor Light { get; init; } = Theme.GroundTop;
    public Surface Surface { get; init; } = Surface.Screen;

    protected override float Reach => 0;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var wanted = (Light.Now, Surface.Color.Now, size);
        if (_painted != wanted)
        {
            _painted = wanted;
            _paint.Shader?.Dispose();
            _paint.Shader = MakeShader([wanted.Item1, wanted.Item2], MiddleOfLight(size));
        }
        canvas.DrawRect(0, 0, size.Width, size.Height, _paint);
    }

    /// <summary>Where it is in a window of this size.</summary>
    private protected SKPoint? MiddleOfLight(SKSize size) => LightAt is { } light
        ? new(light.X + (size.Width - Canvas.DesignWidth) / 2, light.Y + (IsCentred ? (size.Height - Canvas.DesignHeight) / 2 : 0))
        : null;

    SKShader MakeShader(SKColor[] colors, SKPoint? middle) => middle is { } light
        ? SKShader.CreateRadialGradient(light, LightRadius, colors, SKShaderTileMode.Clamp)
        : SKShader.CreateLinearGradient(default, new(0, ReachFromTop), colors, SKShaderTileMode.Clamp);
}
