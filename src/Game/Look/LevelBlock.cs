using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A level on the road map: a block with its number, the stars that were won at the lower edge, and a ring around the chosen
/// level. The road map activates these parts, and scales the body and the ring.
/// </summary>
public sealed class LevelBlock : Button
{
    /// <summary>The smallest scale of the number, which lets six digits fit, and its minimum distance from the sides.</summary>
    const float MinNumberScale = 0.45f, NumberMargin = 14;

    const float NumberSize = 62, StarSize = 50, StarsWidth = 184, StarsHeight = 60, StarsBelow = 35;

    /// <summary>The scale of the chosen level's block.</summary>
    public static readonly float ChosenScale = DesignToken.At("component.levelBlock.selected");

    public LevelBlock()
    {
        Number = new Title { FontSize = NumberSize, Lines = 1, MinScale = MinNumberScale, Place = Place.Fill(left: NumberMargin, right: NumberMargin, bottom: 10) };
        Body = new Block { Picture = LevelBlockPicture.Done, Children = [Number] };
        Stars = [new Star(StarSize), new Star(StarSize), new Star(StarSize)];
        var unlitStars = Stars.Select(static star => new Star(StarSize) { IsLit = false, Children = [star] });
        StarsPill = new RoundCard
        {
            Place = Place.Bottom(-StarsBelow, StarsWidth, StarsHeight),
            Children = [new Row { Spacing = 0, Children = [.. unlitStars] }],
        };
        Add(Ring, Body, StarsPill);
    }

    public UiComponent Ring { get; } = new ChosenRing { Active = false };

    /// <summary>
    /// The block with the number. Its picture must be a <see cref="LevelBlockPicture"/>, which also determines the number's
    /// colour.
    /// </summary>
    public Image Body { get; }

    public Text Number { get; }
    public UiComponent StarsPill { get; }

    /// <summary>The lit stars. Behind each of them is an unlit one, which shows when the lit one is inactive.</summary>
    public IReadOnlyList<UiComponent> Stars { get; }

    sealed class Block : Image, ISurfaced
    {
        public Surface Surface => ((LevelBlockPicture)Picture!).Surface;
    }

    /// <summary>
    /// The golden ring around the chosen level. It fits around a body that is scaled by <see cref="ChosenScale"/>.
    /// </summary>
    sealed class ChosenRing : Graphic
    {
        const float Gap = 8, Width = 8, GlowBlur = 60, GlowOpacity = 0.35f;

        static readonly Color Gold = DesignToken.At("color.brand.gold");

        /// <summary>
        /// The colour of the ring. It is darker in the light theme, so that it can be seen against the light sky.
        /// </summary>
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
