using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A rounded rectangle that groups its content. Its colours depend on the surface that it lies on.</summary>
public class Card : Graphic, ISurfaced
{
    /// <summary>The largest corner radius, as a share of the card's height.</summary>
    const float MaxRadiusShare = 0.38f;

    static readonly float DefaultRadius = DesignToken.At("radius.card");

    /// <summary>The surface of the card; null for the usual one on the surface that it lies on.</summary>
    public Surface? Material { get; set => Redrawing.Set(ref field, value); }

    public ColorStyleType Style { set => Material = ButtonColors.Of(value).Surface; }

    /// <summary>Sets the colours of a button style, with the colours of the face and the text swapped.</summary>
    public ColorStyleType ReversedStyle { set => Material = ButtonColors.Of(value).ReversedSurface; }

    public float Radius { get; init; } = DefaultRadius;

    /// <summary>The height of the solid edge at the lower end, which makes the card look thick; 0 for none.</summary>
    public float Lip { get; init; }

    public Surface Surface => Material ?? DefaultMaterial;

    private protected virtual Surface DefaultMaterial => Surface.Below(this).Card;

    protected override bool IsOneShape => Lip == 0;

    /// <summary>Returns the corner radius of a card with this height.</summary>
    protected virtual float RadiusAt(float height) => MathF.Min(Radius, MaxRadiusShare * height);

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var radius = RadiusAt(size.Height);
        var face = SKRect.Create(size.Width, size.Height - Lip);
        if (Lip > 0)
            canvas.FillRounded(SKRect.Create(size), radius, Surface.Edge.Now);
        canvas.FillRounded(face, radius, Surface.Color.Now.Faded(Tint.A));
    }
}

/// <summary>A card for a number. Its ends are half circles at any height.</summary>
public sealed class RoundCard : Card
{
    private protected override Surface DefaultMaterial => Surface.Below(this).Pill;

    protected override float RadiusAt(float height) => height / 2;
}

/// <summary>A card that looks sunk into its ground, for something that lies deeper, such as a demonstration.</summary>
public sealed class Well : Card
{
    public Well() => Material = Surface.Well;
}
