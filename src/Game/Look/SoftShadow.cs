using System.Numerics;
using Engine;
using SkiaSharp;

namespace Look;

/// <summary>
/// The shadow below an element that floats, or a glow around one. Blurring it again for each size would be slow. So it is drawn
/// once for each corner radius, for a small rectangle, and then stretched between its corners.
/// </summary>
sealed class SoftShadow
{
    /// <summary>The pixels of the cached picture for each canvas unit. A blur needs no more.</summary>
    const float Sharpness = 0.5f;

    /// <summary>
    /// The distance, as a share of the corner radius, between the edges of a rounded rectangle and a plain one that fits into it.
    /// </summary>
    const float CornerShare = 0.3f;

    public static readonly SoftShadow Button = new("raised"), Widget = new("widget"), Popup = new("popup"), Knob = new("knob");

    static readonly SKPaint Paint = new();

    readonly Dictionary<int, SKImage> _pictures = [];
    readonly Vector2 _offset;
    readonly float _blur;
    readonly Color _color;

    /// <summary>Reads the shadow with this name from the tokens.</summary>
    SoftShadow(string name)
    {
        var shadow = DesignToken.At("shadow")[name];
        _offset = new(shadow[0], shadow[1]);
        _blur = shadow[2];
        _color = ((Color)shadow[3]).WithAlpha(shadow[4]);
    }

    /// <summary>Creates a glow that is equally wide on all sides.</summary>
    public SoftShadow(float blur, Color color) => (_blur, _color) = (blur, color);

    /// <summary>The distance from the element up to which the shadow is visible.</summary>
    public float Reach => _blur + MathF.Max(MathF.Abs(_offset.X), MathF.Abs(_offset.Y));

    /// <summary>Draws the part of the shadow that an opaque element doesn't cover.</summary>
    /// <param name="canvas">A canvas that is scaled to canvas units.</param>
    /// <param name="rect">The rectangle of the element.</param>
    /// <param name="radius">The corner radius of the element.</param>
    /// <param name="opacity">The opacity of the shadow, which is lower while the element is pressed down to its ground.</param>
    public void Draw(SKCanvas canvas, SKRect rect, float radius, float opacity = 1)
    {
        var wholeRadius = Maths.Round(radius);
        if (!_pictures.TryGetValue(wholeRadius, out var picture))
            _pictures[wholeRadius] = picture = MakePicture(wholeRadius);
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
        var cornerPixels = (int)MathF.Ceiling((MathF.Max(radius, _blur) + _blur) * Sharpness);
        var size = 2 * cornerPixels + 1;
        var blurPixels = _blur * Sharpness;
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma: blurPixels / 2);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = _color };
        surface.Canvas.DrawRoundRect(SKRect.Inflate(SKRect.Create(size, size), -blurPixels, -blurPixels), radius * Sharpness, radius * Sharpness, paint);
        return surface.Snapshot();
    }
}
