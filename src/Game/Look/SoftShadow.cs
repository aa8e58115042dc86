using System.Numerics;
using Engine;
using SkiaSharp;

namespace Look;

/// <summary>
/// The shadow under something that floats, or a glow around it. A blur takes its time when the thing grows or shrinks, so each
/// is drawn once, for a small rectangle, and then stretched between its corners.
/// </summary>
sealed class SoftShadow
{
    /// <summary>Pixels of the kept picture for one canvas unit: nobody sees more in a blur.</summary>
    const float Sharpness = 0.5f;

    /// <summary>How far a rectangle within a rounded one is from its edges, as a share of the radius.</summary>
    const float CornerShare = 0.3f;

    public static readonly SoftShadow Button = new("raised"), Widget = new("widget"), Popup = new("popup"), Knob = new("knob");

    static readonly SKPaint Paint = new();

    readonly Dictionary<int, SKImage> _pictures = [];
    readonly Vector2 _offset;
    readonly float _blur;
    readonly Color _color;

    /// <summary>The shadow with this name in the tokens.</summary>
    SoftShadow(string name)
    {
        var shadow = DesignToken.At("shadow")[name];
        (_offset, _blur, _color) = (new(shadow[0], shadow[1]), shadow[2], ((Color)shadow[3]).WithAlpha(shadow[4]));
    }

    /// <summary>A glow all around.</summary>
    public SoftShadow(float blur, Color color) => (_blur, _color) = (blur, color);

    /// <summary>Draws what can be seen of it beside the thing, which is opaque.</summary>
    /// <param name="canvas">Counts in canvas units.</param>
    /// <param name="rect">The thing's place.</param>
    /// <param name="radius">The thing's corner.</param>
    /// <param name="opacity">What is left of the shadow, when the thing comes down to its ground.</param>
    public void Draw(SKCanvas canvas, SKRect rect, float radius, float opacity = 1)
    {
        var corner = Maths.Round(radius);
        if (!_pictures.TryGetValue(corner, out var picture))
            _pictures[corner] = picture = MakePicture(corner);
        var middle = picture.Width / 2;
        canvas.Save();
        canvas.ClipRect(SKRect.Inflate(rect, -CornerShare * radius, -CornerShare * radius), SKClipOperation.Difference);
        rect.Offset(_offset.X, _offset.Y);
        rect.Inflate(_blur, _blur);
        Paint.Color = Color.White.WithAlpha(opacity);
        canvas.Scale(1 / Sharpness);
        canvas.DrawImageNinePatch(picture, new(middle, middle, middle + 1, middle + 1),
            new(rect.Left * Sharpness, rect.Top * Sharpness, rect.Right * Sharpness, rect.Bottom * Sharpness), SKFilterMode.Linear, Paint);
        canvas.Restore();
    }

    SKImage MakePicture(int radius)
    {
        var corner = (int)MathF.Ceiling((MathF.Max(radius, _blur) + _blur) * Sharpness);
        var size = 2 * corner + 1;
        var around = _blur * Sharpness;
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, around / 2);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = _color };
        surface.Canvas.DrawRoundRect(SKRect.Inflate(SKRect.Create(size, size), -around, -around), radius * Sharpness, radius * Sharpness, paint);
        return surface.Snapshot();
    }
}
