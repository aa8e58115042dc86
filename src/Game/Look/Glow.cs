using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A golden light around a card of the same size.</summary>
public sealed class Glow : Graphic
{
    const float Blur = 44, Opacity = 0.6f, RingWidth = 7;

    static readonly Color Gold = DesignToken.At("color.brand.gold");
    static readonly SoftShadow Light = new(Blur, Gold.WithAlpha(Opacity));
    static readonly float Radius = DesignToken.At("radius.card");

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        Light.Draw(canvas, SKRect.Create(size), Radius);
        canvas.DrawRing(SKRect.Create(size), Radius, RingWidth, Gold);
    }
}
