using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A level on the road map: its number on a block, the stars that were won over the lower edge, and a ring when it is the
/// chosen one. The road map switches its parts on and off, and scales the body and the ring.
/// </summary>
public sealed class LevelBlock : Button
{
    const float NumberSize = 62, StarSize = 50, StarsWidth = 184, StarsHeight = 60, StarsBelow = 35;

    /// <summary>How much larger the chosen one is.</summary>
    public static readonly float ChosenScale = DesignToken.At("component.levelBlock.selected");

    public LevelBlock()
    {
        Number = new Title { FontSize = NumberSize, Place = Place.Fill(bottom: 10) };
        Body = new Block { Picture = LevelBlockPicture.Done, Children = [Number] };
        Stars = [new Star(StarSize), new Star(StarSize), new Star(StarSize)];
        var places = Stars.Select(static star => new Star(StarSize) { IsLit = false, Children = [star] });
        StarsPill = new RoundCard
        {
            Place = Place.Bottom(-StarsBelow, StarsWidth, StarsHeight),
            Children = [new Row { Spacing = 0, Children = [.. places] }],
        };
        Add(Ring, Body, StarsPill);
    }

    public UiComponent Ring { get; } = new ChosenRing { Active = false };

    /// <summary>Shows a <see cref="LevelBlockPicture"/>, which gives the number its colour too.</summary>
    public Image Body { get; }

    public Text Number { get; }
    public UiComponent StarsPill { get; }

    /// <summary>The stars that were won. Below each lies one that isn't lit.</summary>
    public IReadOnlyList<UiComponent> Stars { get; }

    sealed class Block : Image, ISurfaced
    {
        public Surface Surface => ((LevelBlockPicture)Picture!).Surface;
    }

    /// <summary>Fits around a body of <see cref="ChosenScale"/>.</summary>
    sealed class ChosenRing : Graphic
    {
        const float Gap = 8, Width = 8, GlowBlur = 60, GlowOpacity = 0.35f;

        static readonly Color Gold = DesignToken.At("color.brand.gold");

        /// <summary>Before a light sky only a dark ring can be seen.</summary>
        static readonly ThemeColor Ring = new(DesignToken.At("color.brand.halo"), DesignToken.At("color.brand.goldDark"));

        static readonly SoftShadow Glow = new(GlowBlur, Gold.WithAlpha(GlowOpacity));
        static readonly float Radius = DesignToken.At("component.levelBlock.radius") * ChosenScale;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            var beyond = (ChosenScale - 1) / 2;
            var body = SKRect.Inflate(SKRect.Create(size), beyond * size.Width, beyond * size.Height);
            Glow.Draw(canvas, body, Radius);
            canvas.DrawRing(SKRect.Inflate(body, Gap, Gap), Radius + Gap, Width, Ring.Now);
        }
    }
}
