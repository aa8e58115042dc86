using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Shows that a card, a tile or a bird is the chosen one: a golden ring around it, and a check.</summary>
public sealed class ChoiceMark : Graphic
{
    const float Width = 8;

    static readonly Color Gold = DesignToken.At("color.brand.gold");

    public ChoiceMark() => Add(Check);

    /// <summary>The corner of what is marked.</summary>
    public required float Radius { get; init; }

    /// <summary>At the lower right corner, as long as nothing has to be read there.</summary>
    public UiComponent Check { get; } = new CornerDisc("check");

    /// <summary>One whose ring lies on the edge of what it marks, for those that stand close together.</summary>
    public static ChoiceMark Inside(float radius) => new() { Radius = radius - Width, Place = Place.Fill(Width, Width, Width, Width) };

    protected override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.DrawRing(SKRect.Create(size), MathF.Min(Radius, size.Height / 2), Width, Gold);
}

/// <summary>Covers most of a card, a tile or a bird that is still locked, with a lock on it.</summary>
public sealed class LockMark : Graphic
{
    const float LeftToSee = 0.38f, LockSize = 44;

    public LockMark() => Add(new Icon("lock", LockSize));

    /// <summary>The corner of what is locked.</summary>
    public required float Radius { get; init; }

    protected override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.FillRounded(SKRect.Create(size), MathF.Min(Radius, size.Height / 2), Surface.Below(this).Color.Now.WithAlpha(1 - LeftToSee));
}
