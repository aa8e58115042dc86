using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Marks the chosen card, tile or bird with a golden ring around it and a check.</summary>
public sealed class ChoiceMark : Graphic
{
    const float Width = 8;

    static readonly Color Gold = DesignToken.At("color.brand.gold");

    public ChoiceMark() => Add(Check);

    /// <summary>The corner radius of the marked element.</summary>
    public required float Radius { get; init; }

    /// <summary>The check at the lower right corner. Deactivate it where it would cover something to read.</summary>
    public UiComponent Check { get; } = new CornerDisc("check");

    /// <summary>
    /// Creates a mark whose ring lies within the edge of the marked element, for elements that are close together.
    /// </summary>
    public static ChoiceMark Inside(float radius) => new() { Radius = radius - Width, Place = Place.Fill(Width, Width, Width, Width) };

    protected override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.DrawRing(SKRect.Create(size), MathF.Min(Radius, size.Height / 2), Width, Gold);
}

/// <summary>Dims a locked card, tile or bird, and shows a lock on it.</summary>
public sealed class LockMark : Graphic
{
    const float ContentOpacity = 0.38f, LockSize = 44;

    public LockMark() => Add(new Icon("lock", LockSize));

    /// <summary>The corner radius of the locked element.</summary>
    public required float Radius { get; init; }

    protected override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.FillRounded(SKRect.Create(size), MathF.Min(Radius, size.Height / 2), Surface.Below(this).Color.Now.WithAlpha(1 - ContentOpacity));
}
