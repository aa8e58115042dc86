using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The background of a whole screen, out to the window's edges. It is slightly lighter towards its upper end, or around
/// <see cref="LightAt"/>.
/// </summary>
public class Ground : Graphic, ISurfaced
{
    // Screens with the same background share a scene.
    static readonly Dictionary<Shading, KeptScene> Scenes = [];

    KeptScene? _scene;

    /// <summary>
    /// The middle of the light, measured from the upper left corner of a <see cref="Place.Column"/>; null for a light along the
    /// whole upper end.
    /// </summary>
    public Vector2? LightAt { get; init; }

    /// <summary>Whether the light keeps its distance from the middle of a taller screen, instead of from its upper end.</summary>
    public bool IsCentred { get; init; }

    /// <summary>The radius of the light, in canvas units.</summary>
    public float LightRadius { get; init; } = 900;

    public ThemeColor Light { get; init; } = Theme.GroundTop;
    public Surface Surface { get; init; } = Surface.Screen;

    protected override float Reach => 0;
    protected override bool IsOpaque => true;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        _scene ??= SceneOf(new(LightAt, IsCentred, LightRadius, Light, Surface.Color));
        _scene.Draw(canvas, size);
    }

    /// <summary>Returns the middle of the light in a window of this size, in canvas units.</summary>
    private protected SKPoint FindLight(SKSize size) => FindLight(LightAt ?? default, IsCentred, size);

    static SKPoint FindLight(Vector2 light, bool isCentred, SKSize size) =>
        new(light.X + (size.Width - Canvas.DesignWidth) / 2, light.Y + (isCentred ? (size.Height - Canvas.DesignHeight) / 2 : 0));

    static KeptScene SceneOf(Shading shading)
    {
        if (!Scenes.TryGetValue(shading, out var scene))
            Scenes[shading] = scene = new(shading.Draw);
        return scene;
    }

    sealed record Shading(Vector2? LightAt, bool IsCentred, float Radius, ThemeColor Light, ThemeColor Ground)
    {
        /// <summary>The height of the light at the upper end, in canvas units.</summary>
        const float ReachFromTop = 680;

        public void Draw(SKCanvas canvas, SKSize size, bool isDark)
        {
            SKColor[] colors = [Light.In(isDark), Ground.In(isDark)];
            using var shader = LightAt is { } light
                ? SKShader.CreateRadialGradient(FindLight(light, IsCentred, size), Radius, colors, SKShaderTileMode.Clamp)
                : SKShader.CreateLinearGradient(default, new(0, ReachFromTop), colors, SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader, IsDither = true };
            canvas.DrawRect(SKRect.Create(size), paint);
        }
    }
}
