using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using SkiaSharp;

namespace Look;

/// <summary>
/// The button of a booster on the panel below the board. It shows how many the player has, or a plus for buying more.
/// </summary>
public sealed class BoosterSlot : Button
{
    const float GlowBlur = 44, GlowOpacity = 0.45f, PressedScale = 0.92f;

    static readonly Motion Down = Motion.Of("buttonDown"), Up = Motion.Of("slotUp");

    public static readonly Vector2 Size = new(Measures["size"]);

    static readonly float IconSize = Measures["icon"], RingWidth = Measures["ring"], Radius = DesignToken.At("radius.slot");

    readonly CornerDisc _count = new();
    readonly UiComponent _body;

    public BoosterSlot()
    {
        Add(_body = new Area { Children = [Ring, new Panel { Radius = Radius, Children = [Icon, CountMark, BuyMark] }] });
        StateChanged += UpdateScale;
    }

    public Image Icon { get; } = new Icon { Place = Place.Centre(IconSize, IconSize) };
    public Label Count => _count.Number;

    // The booster's controller activates the mark that applies.
    public UiComponent CountMark => _count;
    public UiComponent BuyMark { get; } = new CornerDisc("plus") { Active = false };
    public UiComponent Ring { get; } = new GlowingRing { Active = false };

    static DesignToken Measures => DesignToken.At("component.slot");

    void UpdateScale()
    {
        var (end, (seconds, curve)) = IsPressed ? (PressedScale, Down) : (1, Up);
        Tween.EndAll(_body.Transform);
        _body.Transform.TweenScale(end, seconds).Ease(curve).Real().LinkTo(this);
    }

    /// <summary>The golden ring around a booster that is selected.</summary>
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
