using Engine;
using Engine.Interface;
using Engine.Text;
using SkiaSharp;

namespace Look;

/// <summary>
/// The card of an offer in the store: two tones with large chevrons, like the barbs of a feather. A screen's main offer is golden.
/// </summary>
public sealed class OfferCard : Graphic, ISurfaced
{
    const float GoldDifference = 0.16f, BarbsFromRight = 276, BarbWidth = 30, GoldBarbsOpacity = 0.17f, QuietBarbsOpacity = 0.07f;

    // The card height for which the barbs are designed. On other cards they are scaled.
    const float BarbsHeight = 452;

    static readonly SKPath Barbs = Pen.MakeBarbs(count: 4, length: 142, halfHeight: BarbsHeight / 2 + BarbWidth, distance: 86);

    static readonly ButtonColors Gold = ButtonColors.Of(ColorStyleType.Normal);
    static readonly ThemeColor QuietLeft = QuietTone(0), QuietRight = QuietTone(1);
    static readonly Surface Quiet = Surface.Panel with { Color = QuietLeft };
    static readonly float Radius = DesignToken.At("radius.offer");

    /// <summary>Whether the card has the colours of a panel instead of gold, as all but the main offer do.</summary>
    public bool IsQuiet { get; init; }

    public Surface Surface => IsQuiet ? Quiet : Gold.Surface;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var card = SKRect.Create(size);
        canvas.ClipRounded(card, Radius);
        if (IsQuiet)
            canvas.FillSplit(card, Radius, QuietLeft.Now, QuietRight.Now);
        else
            canvas.FillSplit(card, Radius, Color.Lerp(Gold.Face, Color.White, GoldDifference), Gold.Face);
        // The barbs are behind the button, which is on the left when the language is written from right to left.
        if (Writing.IsRightToLeft)
            canvas.Scale(-1, 1, card.MidX, 0);
        var scale = size.Height / BarbsHeight;
        canvas.Translate(card.Right - BarbsFromRight * scale, card.MidY);
        canvas.Scale(scale);
        canvas.DrawLine(Barbs, BarbWidth, Surface.Text.Now.Faded(IsQuiet ? QuietBarbsOpacity : GoldBarbsOpacity));
    }

    static ThemeColor QuietTone(int index) => new(DesignToken.At("offer.dark")[index], DesignToken.At("offer.light")[index]);
}

/// <summary>A tray on an <see cref="OfferCard"/> that holds the contents of the offer.</summary>
public sealed class OfferTray : Card
{
    const float OpacityOnGold = 0.72f, OpacityOnQuiet = 0.33f;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var color = Surface.Below(this).IsColored ? Color.White.WithAlpha(OpacityOnGold) : Theme.Well.Now.Faded(OpacityOnQuiet);
        canvas.FillRounded(SKRect.Create(size), RadiusAt(size.Height), color);
    }
}
