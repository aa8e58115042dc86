using Engine;
using Engine.Interface;
using SkiaSharp;
using UI.Components;

namespace Look;

/// <summary>The one offer that a screen is proud of: gold, in two tones, with large barbs.</summary>
public sealed class OfferCard : Graphic, ISurfaced
{
    const float Difference = 0.16f, BarbsFromRight = 276, BarbWidth = 30, BarbsOpacity = 0.17f;

    // For a card as high as this; others have them in proportion.
    const float BarbsHeight = 452;

    static readonly SKPath Barbs = Pen.MakeBarbs(count: 4, length: 142, half: BarbsHeight / 2 + BarbWidth, distance: 86);

    static readonly ButtonColors Gold = ButtonColors.Of(ColorStyleType.Normal);
    static readonly float Radius = DesignToken.At("radius.offer");

    public Surface Surface => Gold.Surface;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var card = SKRect.Create(size);
        canvas.ClipRounded(card, Radius);
        canvas.FillSplit(card, Radius, Color.Lerp(Gold.Face, Color.White, Difference), Gold.Face);
        var scale = size.Height / BarbsHeight;
        canvas.Translate(card.Right - BarbsFromRight * scale, card.MidY);
        canvas.Scale(scale);
        canvas.DrawLine(Barbs, BarbWidth, Gold.Ink.Faded(BarbsOpacity));
    }
}

/// <summary>Holds what is in an offer.</summary>
public sealed class OfferTray : Card
{
    const float Opacity = 0.4f;

    protected override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.FillRounded(SKRect.Create(size), RadiusAt(size.Height), Color.White.WithAlpha(Opacity));
}
