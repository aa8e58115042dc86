using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The block of a level on the road map: its left and right halves have different tones, and below them is a lip.
/// </summary>
public sealed class LevelBlockPicture : Picture
{
    /// <summary>How much lighter and darker than the block's colour its two tones are, from 0 to 1.</summary>
    const float Difference = 0.12f;

    public static readonly float Side = DesignToken.At("component.levelBlock.size");
    public static readonly LevelBlockPicture Done = new("done", Theme.Text), Locked = new("locked", Theme.Text2);

    static readonly LevelBlockPicture Gold = new(ButtonColors.Of(ColorStyleType.Normal), BrandColor("goldLight"), BrandColor("goldShade"));
    static readonly float Radius = DesignToken.At("component.levelBlock.radius"), LipHeight = DesignToken.At("component.button.lip");
    static readonly SKPaint Fading = new();

    readonly ThemeColor _lighter, _darker, _lip;

    LevelBlockPicture(ButtonColors colors)
        : this(colors, Color.Lerp(colors.Face, Color.White, Difference), Color.Lerp(colors.Face, colors.Lip, Difference)) { }

    LevelBlockPicture(ButtonColors colors, Color lighter, Color darker)
    {
        _lighter = lighter;
        _darker = darker;
        _lip = colors.Lip;
        Surface = colors.Surface;
    }

    LevelBlockPicture(string name, ThemeColor ink)
    {
        (_lighter, _darker, _lip) = (Tone(0), Tone(1), Tone(2));
        Surface = new(_lighter, ink);

        ThemeColor Tone(int index) => new(DesignToken.At("levelBlock.dark")[name][index], DesignToken.At("levelBlock.light")[name][index]);
    }

    public override Vector2 Size => new(Side);

    /// <summary>The surface of the block, which determines the colour of the number on it.</summary>
    public Surface Surface { get; }

    /// <summary>Returns the block for a button style. The golden one has tones of its own, with a stronger contrast.</summary>
    public static LevelBlockPicture Of(ColorStyleType style) => style == ColorStyleType.Normal ? Gold : new(ButtonColors.Of(style));

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        // A transparent block is drawn as a single layer, so that the lip doesn't shine through the face.
        Fading.Color = Color.White.WithAlpha(tint.A);
        var saved = tint.A < 1 ? canvas.SaveLayer(to, Fading) : canvas.Save();
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(to.Width / Side, to.Height / Side);
        canvas.FillRounded(new(0, LipHeight, Side, Side), Radius, _lip.Now);
        canvas.FillSplit(new(0, 0, Side, Side - LipHeight), Radius, _lighter.Now, _darker.Now);
        canvas.RestoreToCount(saved);
    }

    static Color BrandColor(string name) => DesignToken.At("color.brand")[name];
}
