using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A booster on the panel below the board: how many the player has, or that there is more to buy.</summary>
public sealed class BoosterSlot : Button
{
    const float GlowBlur = 44, GlowOpacity = 0.45f;

    public static readonly Vector2 Size = new(Measures["size"]);

    static readonly float IconSize = Measures["icon"], RingWidth = Measures["ring"], Radius = DesignToken.At("radius.slot");

    readonly CornerDisc _count = new();

    public BoosterSlot() => Add(Ring, new Panel { Radius = Radius, Children = [Icon, CountMark, BuyMark] });

    public Image Icon { get; } = new Icon { Place = Place.Centre(IconSize, IconSize) };
    public Label Count => _count.Number;

    // Each is switched on when it has something to tell.
    public UiComponent CountMark => _count;
    public UiComponent BuyMark { get; } = new CornerDisc("plus") { Active = false };
    public UiComponent Ring { get; } = new GlowingRing { Active = false };

    static DesignToken Measures => DesignToken.At("component.slot");

    /// <summary>Shows that the booster waits for its tap.</summary>
    sealed class GlowingRing : Graphic
    {
        static readonly Color Gold = DesignToken.At("color.brand.gold");
        static readonly SoftShadow Glow = new(GlowBlur, Gold.WithAlpha(GlowOpacity));

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            Glow.Draw(canvas, SKRect.Create(size), Radius);
            canvas.DrawRing(SKRect.Create(size), Radius, RingWidth, Gold);
        }
    }
}
