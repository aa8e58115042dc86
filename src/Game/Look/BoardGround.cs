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

    /// <summary>It may change by and by, while the theme is being switched.</summary>
    protected override void OnLateFrame() => Change(ref _shown, Theme.GroundTop.Now);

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
            _paint.Shader = SKShader.CreateRadialGradient(
                new(middle.X, middle.Y), _painted.Radius, [_painted.Light, _painted.Light.WithAlpha(0)], SKShaderTileMode.Clamp);
        }
        canvas.DrawRect(SKRect.Create(view.Size.X, view.Size.Y), _paint);
    }
}
