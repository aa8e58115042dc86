using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The bar across the road map that opens for enough stars. <see cref="Image.FillAmount"/> shows how many of them the player has.
/// A gate that is wider than <see cref="Size"/> is drawn as two halves with a gap in the middle.
/// </summary>
public sealed class Gate : Image, ISurfaced
{
    const float LipHeight = 8, Inset = 8, Radius = 32, StarSize = 52, SignSize = 44, TextSize = 46;

    /// <summary>The distance, in canvas units, that each half moves until its inner end is round.</summary>
    const float RoundingDistance = 21;

    public static readonly Vector2 Size = new(420, 76 + LipHeight);

    /// <summary>The size of the open gate. The gap between the halves is half as wide as the closed gate.</summary>
    public static readonly Vector2 OpenSize = Size with { X = 1.5f * Size.X };

    static readonly ThemeColor Filled = Of("fill"), Bar = Of("bar"), Lip = Of("lip");
    static readonly Surface Shining = new((Color)DesignToken.At("color.brand.halo"), ButtonColors.Of(ColorStyleType.Normal).Ink);

    public Gate()
    {
        // The star is in an area of a fixed size, so that its animation doesn't move the rest of the row.
        var starArea = new Area { Place = Place.Centre(StarSize, StarSize), Children = [Star] };
        Counter.Add(new Row { Place = Place.Fill(bottom: LipHeight), Children = [starArea, Price, Closed, Opened] });
        Add(Counter);
        Star.Picture = new StarPicture(this);
    }

    /// <summary>Holds the star, the price and the icon on the gate. It fades out when the gate opens.</summary>
    public CanvasGroup Counter { get; } = new();

    public Star Star { get; } = new();
    public Text Price { get; } = new Heading { Style = TextStyles.Heading.Sized(TextSize) with { Spacing = 2 } };

    /// <summary>The lock after the price, shown while the player has too few stars.</summary>
    public UiComponent Closed { get; } = new Icon("lock", SignSize) { Tone = Tone.Text2 };

    /// <summary>The check after the price, shown once the player has enough stars.</summary>
    public UiComponent Opened { get; } = new Icon("check", SignSize) { Active = false };

    /// <summary>Whether the gate is golden, as it is when the player has more stars than it costs.</summary>
    public bool Shines { get; set => Redrawing.Set(ref field, value); }

    public Surface Surface => Shines ? Shining : Surface.Counter;

    protected override bool IsOneShape => false;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var distance = (size.Width - Size.X) / 2;
        if (distance <= 0)
        {
            DrawBar(canvas, SKRect.Create(size));
            return;
        }
        // Each half is a bar whose inner end is cut off. The further the gate opens, the less is cut off.
        var cut = Radius * MathF.Max(0, 1 - distance / RoundingDistance);
        var half = SKRect.Create(Size.X / 2, size.Height);
        DrawHalf(canvas, half, half with { Right = half.Right + cut });
        half.Offset(size.Width - half.Width, 0);
        DrawHalf(canvas, half, half with { Left = half.Left - cut });
    }

    void DrawHalf(SKCanvas canvas, SKRect half, SKRect bar)
    {
        canvas.Save();
        // With antialiasing, there would be a visible seam where the halves meet.
        canvas.ClipRect(half, antialias: false);
        DrawBar(canvas, bar);
        canvas.Restore();
    }

    void DrawBar(SKCanvas canvas, SKRect bar)
    {
        var face = bar with { Bottom = bar.Bottom - LipHeight };
        var room = SKRect.Inflate(face, -Inset, -Inset);
        canvas.FillRounded(bar, Radius, Lip.Now);
        canvas.FillRounded(face, Radius, Bar.Now);
        canvas.Save();
        canvas.ClipRounded(room, Radius - Inset);
        // The left end of the fill is outside and cut off, so that its right end is round however short it is.
        var fill = room with { Left = room.Left - room.Height, Right = room.Left + room.Width * FillAmount };
        canvas.FillRounded(fill, Radius - Inset, (Shines ? Shining.Color : Filled).Now);
        canvas.Restore();
    }

    static ThemeColor Of(string name) => ThemeColor.At("gate", name);

    /// <summary>
    /// The star on the gate. It is darker on a golden gate and in the light theme, where the usual one is hard to see.
    /// </summary>
    sealed class StarPicture(Gate gate) : Picture
    {
        static readonly Picture Usual = Pictures.Icon("star"), OnGold = Pictures.Icon("star-on-gold");

        public override Vector2 Size => Usual.Size;

        public override void Draw(SKCanvas canvas, SKRect to, Color tint) => (gate.Shines || !Theme.IsDark ? OnGold : Usual).Draw(canvas, to, tint);
    }
}
