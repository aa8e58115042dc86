using Engine;
using Engine.Assets;
using Gameplay.Level.Revedo;
using Look;
using Themes;

namespace Gameplay.Configs;

public sealed partial class ColorsConfig
{
    /// <summary>The colours of the wave that runs over an emptied board.</summary>
    static readonly string[] BirdsOfTheWave = ["kingfisher", "flamingo", "goldfinch"];

    [Asset("Resources/ColorsConfig.asset")]
    static ColorsConfig Make() => new()
    {
        // This game has no earlier colours, so switching back to them changes nothing.
        OldDarkDirectionColors = ColorsByDirection("dark"),
        // Arrows of the type Random have one of the colours for their direction.
        DarkRandomColors = ColorsByDirection("dark"),
        LightRandomColors = ColorsByDirection("light"),
        Monochromes = [.. DesignToken.At("arrow.monochrome").Items.Select(pair => new MonochromeColor { dark = pair["dark"], light = pair["light"] })],
        CustomArrowColors = [.. DesignToken.At("arrow.custom").Items.Select(pair => new ArrowColorData(pair["dark"], pair["light"]))],
        ColorPresetData = [.. Enum.GetValues<ColorPreset>().Select(static preset => new ColorPresetData($"{preset}", ColorOf(preset).Dark, ColorOf(preset).Light))],
        DarkLockedColor = Bird("dark", "locked"),
        LightLockedColor = Bird("light", "locked"),
        RiruvuCollidedBlink = new(Bird("dark", "blink"), Bird("light", "blink")),
        DotDarkColor = Theme.Dot.Dark,
        DotLightColor = Theme.Dot.Light,
        DarkColorGradient = Wave("dark"),
        LightColorGradient = Wave("light"),
        WinScreenAdsRewardColor = Theme.Accent,
        // Not a colour, but the seconds in which all of these change with the theme.
        TimeToggleColor = DesignToken.At("motion.themeSwitch"),
    };

    static ThemeColor ColorOf(ColorPreset preset) => preset switch
    {
        ColorPreset.Background => Theme.Ground,
        ColorPreset.Hard => ButtonColors.Of(ColorStyleType.Hard).Face,
        ColorPreset.SuperHard => ButtonColors.Of(ColorStyleType.SuperHard).Face,
    };

    static Color Bird(string theme, string name) => DesignToken.At("arrow")[theme][name];

    static DirectionColor[] ColorsByDirection(string theme) =>
        [.. Enum.GetValues<Arrow.Direction>().Select(direction =>
            new DirectionColor(direction, [.. DesignToken.At("arrow.direction")[direction.ToString()].Items.Select(bird => Bird(theme, bird))]))];

    static Gradient Wave(string theme) => new()
    {
        Colors = [.. BirdsOfTheWave.Select((bird, index) => new ColorKey(index / (BirdsOfTheWave.Length - 1f), Bird(theme, bird)))],
    };
}

/// <summary>Names the indices of <see cref="ColorsConfig.ColorPresetData"/>.</summary>
public enum ColorPreset { Background, Hard, SuperHard }
