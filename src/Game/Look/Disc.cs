using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A disc with an icon on green, or with a number.</summary>
public class Disc : Graphic, ISurfaced
{
    const float IconShare = 0.55f;

    public Disc(string icon) : this(ButtonColors.Of(ColorStyleType.Green).Surface) => Add(new Icon(icon) { Place = Place.Share(IconShare) });

    private protected Disc(Surface surface) => Surface = surface;

    public Surface Surface { get; }

    protected override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.FillRounded(SKRect.Create(size), size.Height / 2, Surface.Color.Now);
}

/// <summary>
/// A disc at the lower right corner of an element, with a number, a check or a plus. Its ring has the colour of the surface
/// below the element, so that the disc looks cut out of the element.
/// </summary>
public sealed class CornerDisc : Disc, IPreferredSize
{
    const float RingWidth = 6, BeyondRight = 3, BeyondBottom = 8, TextSize = 37, Sides = 4;

    static readonly float Size = DesignToken.At("component.slot.badge");

    public CornerDisc(string icon) : base(icon) => PlaceInCorner();

    /// <summary>Creates a disc that shows <see cref="Number"/>. It becomes wider for more than two digits.</summary>
    public CornerDisc() : base(Surface.Inverted)
    {
        PlaceInCorner();
        Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
        Add(Number);
    }

    public Label Number { get; } = new Heading { FontSize = TextSize, Place = Place.Fill(left: Sides, right: Sides) };

    public Vector2 PreferredSize => new(MathF.Max(Rect.Height, Number.MinScale * Number.PreferredSize.X + 2 * Sides), Rect.Height);

    protected override float Reach => RingWidth;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var ring = SKRect.Inflate(SKRect.Create(size), RingWidth, RingWidth);
        canvas.FillRounded(ring, ring.Height / 2, Surface.BelowElementWith(this).Color.Now);
        base.Draw(canvas, size);
    }

    // The size in the tokens includes the ring.
    void PlaceInCorner() => Place = Place.LowerRight(-BeyondRight, -BeyondBottom, Size - 2 * RingWidth, Size - 2 * RingWidth);
}

/// <summary>
/// A red dot at the upper right corner of an element, which shows that there is something new. Its ring has the colour of the
/// surface below the dot.
/// </summary>
public sealed class AlertDot : Graphic
{
    const float Size = 32, RingWidth = 5, FromCorner = 4;

    static readonly Color Red = DesignToken.At("color.brand.alert");

    public AlertDot() => Place = Place.UpperRight(FromCorner, FromCorner, Size, Size);

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.FillCircle(size.Width / 2, size.Height / 2, size.Height / 2, Surface.Below(this).Color.Now);
        canvas.FillCircle(size.Width / 2, size.Height / 2, size.Height / 2 - RingWidth, Red);
    }
}
