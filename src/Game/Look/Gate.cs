using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;
using UI.Components;

namespace Look;

/// <summary>
/// The bar across the road map that opens for enough stars, and fills with them as <see cref="Image.FillAmount"/>. Made wider
/// than it is, it parts in the middle.
/// </summary>
public sealed class Gate : Image, ISurfaced
{
    const float LipHeight = 8, Inset = 8, Radius = 34, StarSize = 56, SignSize = 44, TextSize = 46;

    public static readonly Vector2 Size = new(420, 88 + LipHeight);

    static readonly ThemeColor Filled = Of("fill"), Bar = Of("bar"), Lip = Of("lip");
    static readonly Surface Shining = new((Color)DesignToken.At("color.brand.halo"), ButtonColors.Of(ColorStyleType.Normal).Ink);

    public Gate()
    {
        // The star has a place of its own: whatever happens to it moves nothing else.
        var place = new Area { Place = Place.Centre(StarSize, StarSize), Children = [Star] };
        Counter.Add(new Row { Place = Place.Fill(bottom: LipHeight), Children = [place, Price, Closed, Opened] });
        Add(Counter);
        Star.Picture = new StarPicture(this);
    }

    /// <summary>Fades when the gate opens.</summary>
    public CanvasGroup Counter { get; } = new();

    public Star Star { get; } = new();
    public Text Price { get; } = new Heading { Style = TextStyles.Heading.Sized(TextSize) with { Spacing = 2 } };

    /// <summary>The signs behind the price, one of which is to be seen.</summary>
    public UiComponent Closed { get; } = new Icon("lock", SignSize) { Tone = Tone.Text2 };

    /// <inheritdoc cref="Closed"/>
    public UiComponent Opened { get; } = new Icon("check", SignSize) { Active = false };

    /// <summary>Golden, as the player has more stars than it costs.</summary>
    public bool Shines { get; set => Redrawing.Set(ref field, value); }

    public Surface Surface => Shines ? Shining : Surface.Counter;

    protected override bool IsOneShape => false;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        // Each half shows its end of the bar.
        var bar = SKRect.Create(Size.X, size.Height);
        DrawHalf(canvas, bar with { Right = bar.MidX }, bar);
        bar.Offset(size.Width - Size.X, 0);
        DrawHalf(canvas, bar with { Left = bar.MidX }, bar);
    }

    void DrawHalf(SKCanvas canvas, SKRect half, SKRect bar)
    {
        canvas.Save();
        // With soft edges one would see where the halves meet.
        canvas.ClipRect(half, antialias: false);
        var face = bar with { Bottom = bar.Bottom - LipHeight };
        var room = SKRect.Inflate(face, -Inset, -Inset);
        canvas.FillRounded(bar, Radius, Lip.Now);
        canvas.FillRounded(face, Radius, Bar.Now);
        canvas.ClipRounded(room, Radius - Inset);
        canvas.FillRounded(room with { Right = room.Left + room.Width * FillAmount, Left = room.Left - room.Height }, Radius - Inset, (Shines ? Shining.Color : Filled).Now);
        canvas.Restore();
    }

    static ThemeColor Of(string name) => ThemeColor.At("gate", name);

    /// <summary>On gold only darker gold can be seen.</summary>
    sealed class StarPicture(Gate gate) : Picture
    {
        static readonly Picture Usual = Pictures.Icon("star"), OnGold = Pictures.Icon("star-on-gold");

        public override Vector2 Size => Usual.Size;

        public override void Draw(SKCanvas canvas, SKRect to, Color tint) => (gate.Shines || !Theme.IsDark ? OnGold : Usual).Draw(canvas, to, tint);
    }
}
