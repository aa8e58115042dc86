using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The light on the ground below the board. It hangs on the camera, so that it stays where it is on the screen.</summary>
public sealed class BoardGround : Drawable
{
    /// <summary>In canvas units.</summary>
    const float Radius = 900;

    readonly SKPaint _paint = new() { IsDither = true };
    (Color Light, Vector2 Middle, float Radius) _painted;
    Color _shown;

    public BoardGround() => SortingOrder = BoardLayers.Ground;

    /// <summary>The same ground for the interface, in front of the board.</summary>
    /// <param name="on">What is covered with it: its upper left corner is where the shader begins.</param>
    public static SKShader For(RectTransform on)
    {
        var middle = Vector2.Zero;
        if (Camera.Main is { } camera && camera.WorldToWindow(camera.Transform.Position) is var pixel)
            middle = on.FromWindow(new(pixel.X, pixel.Y));
        var rect = on.Rect;
        return Shine(new(middle.X - rect.Left, rect.Bottom - middle.Y), Radius, Theme.Ground.Now);
    }

    /// <summary>It may change by and by, while the theme is being switched.</summary>
    protected override void OnLateFrame() => Change(ref _shown, Theme.GroundTop.Now);

    static SKShader Shine(SKPoint middle, float radius, Color around) =>
        SKShader.CreateRadialGradient(middle, radius, [Theme.GroundTop.Now, around], SKShaderTileMode.Clamp);

    /// <summary>Wherever its camera looks. Demonstrations are further away, and none of its business.</summary>
    protected override Box Measure() => Box.Empty.With(Transform.Position).Grown(200);

    protected override void Draw(SKCanvas canvas, in View view)
    {
        var middle = view.ToPixels(Transform.Position);
        var wanted = (Theme.GroundTop.Now, new Vector2(middle.X, middle.Y), Radius * Canvas.PixelsPerUnit);
        if (_painted != wanted)
        {
            _painted = wanted;
            _paint.Shader?.Dispose();
            _paint.Shader = Shine(new(middle.X, middle.Y), _painted.Radius, _painted.Light.WithAlpha(0));
        }
        canvas.DrawRect(SKRect.Create(view.Size.X, view.Size.Y), _paint);
    }
}
