using Engine;
using Engine.Interface;
using SkiaSharp;
using UI.Components;

namespace Look;

/// <summary>A surface with rounded corners that holds what belongs together. Its colours depend on what it lies on.</summary>
public class Card : Graphic, ISurfaced
{
    /// <summary>Corners of low cards, as a share of their height.</summary>
    const float MostRadiusShare = 0.38f;

    static readonly float UsualRadius = DesignToken.At("radius.card");

    /// <summary>What it is made of, if not of what usually lies on its ground.</summary>
    public Surface? Material { get; set => Redrawing.Set(ref field, value); }

    public ColorStyleType Style { set => Material = ButtonColors.Of(value).Surface; }

    /// <summary>The same colours the other way round.</summary>
    public ColorStyleType ReversedStyle { set => Material = ButtonColors.Of(value).ReversedSurface; }

    public float Radius { get; init; } = UsualRadius;

    /// <summary>The height of a solid edge below it, for one that looks as if it could be held.</summary>
    public float Lip { get; init; }

    public Surface Surface => Material ?? UsualMaterial;

    private protected virtual Surface UsualMaterial => Surface.Below(this).Card;

    protected override bool IsOneShape => Lip == 0;

    /// <summary>The corner that it has at this height.</summary>
    protected virtual float RadiusAt(float height) => MathF.Min(Radius, MostRadiusShare * height);

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var radius = RadiusAt(size.Height);
        var face = SKRect.Create(size.Width, size.Height - Lip);
        if (Lip > 0)
            canvas.FillRounded(SKRect.Create(size), radius, Surface.Edge.Now);
        canvas.FillRounded(face, radius, Surface.Color.Now.Faded(Tint.A));
    }
}

/// <summary>Holds a number: its ends are half circles, however high it is.</summary>
public sealed class RoundCard : Card
{
    private protected override Surface UsualMaterial => Surface.Below(this).Pill;

    protected override float RadiusAt(float height) => height / 2;
}

/// <summary>Sunk into its ground: shows something that lies deeper, such as a demonstration.</summary>
public sealed class Well : Card
{
    public Well() => Material = Surface.Well;
}
