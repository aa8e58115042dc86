using Engine;
using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The ground below the board, with a soft light on it. It is a child of the camera, so it doesn't move on the screen.
/// </summary>
public sealed class BoardGround : Drawable
{
    /// <summary>The radius of the light, in canvas units.</summary>
    const float Radius = 900;

    static SKImage? _picture;
    static (SKSizeI Size, SKPoint Middle, Color Light, Color Around) _drawn;

    (Color, Color) _colors;

    public BoardGround() => SortingOrder = BoardLayers.Ground;

    /// <summary>
    /// The picture of the ground, as large as the window. Drawing the light takes longer than drawing the whole board, so the
    /// picture is cached until the size, the light's position or the colours change.
    /// </summary>
    public static SKImage Picture
    {
        get
        {
            var middle = Camera.Main is { } camera ? camera.View.ToPixels(camera.Transform.Position) : new(Display.Size / 2, 0);
            var wanted = (new SKSizeI(Display.Width, Display.Height), new SKPoint(middle.X, middle.Y), Theme.GroundTop.Now, Theme.Ground.Now);
            if (_picture != null && _drawn == wanted)
                return _picture;
            _picture?.Dispose();
            _drawn = wanted;
            return _picture = Draw();
        }
    }

    /// <summary>
    /// Redraws the ground when its colours have changed, as they do in each frame while the theme is being switched.
    /// </summary>
    protected override void OnLateFrame() => Change(ref _colors, (Theme.GroundTop.Now, Theme.Ground.Now));

    /// <summary>
    /// Returns a box that is larger than the view of the ground's own camera, but doesn't reach the boards of the
    /// popups' demonstrations, which lie farther away and have cameras of their own.
    /// </summary>
    protected override Box Measure() => Box.Empty.With(Transform.Position).Grown(200);

    protected override void Draw(SKCanvas canvas, in View view) => canvas.DrawImage(Picture, 0, 0, SKSamplingOptions.Default);

    static SKImage Draw()
    {
        var (size, middle, light, around) = _drawn;
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        using var shine = SKShader.CreateRadialGradient(middle, Radius * Canvas.PixelsPerUnit, [light, around], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shine, IsDither = true };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    }
}
