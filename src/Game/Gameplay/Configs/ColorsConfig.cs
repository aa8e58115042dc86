using Engine;
using Gameplay.Level.Revedo;
using Kesh.Configs;
using Look;
using Themes;

namespace Gameplay.Configs;

/// <summary>The colours of the board, and the colours of the user interface that change with the theme.</summary>
public sealed partial class ColorsConfig : SingletonConfigAsset<ColorsConfig>
{
    /// <summary>
    /// The earlier version of <see cref="DarkRandomColors"/>, which the start configuration can switch back on.
    /// </summary>
    public required DirectionColor[] OldDarkDirectionColors { get; set; }

    /// <summary>The colours of arrows with the type <see cref="ColorType.Random"/>, by direction. An arrow's length picks one.</summary>
    public required DirectionColor[] DarkRandomColors { get; set; }

    /// <inheritdoc cref="DarkRandomColors"/>
    public required DirectionColor[] LightRandomColors { get; set; }

    /// <summary>The colours from which a single-colour level takes one at random.</summary>
    public required MonochromeColor[] Monochromes { get; set; }

    /// <summary>The colours that levels give to single arrows.</summary>
    public required ArrowColorData[] CustomArrowColors { get; set; }

    /// <summary>The colours that the user interface looks up by index.</summary>
    public required ColorPresetData[] ColorPresetData { get; set; }

    /// <summary>The colour of an arrow that was tapped while it was blocked.</summary>
    public required Color DarkLockedColor { get; set; }

    /// <inheritdoc cref="DarkLockedColor"/>
    public required Color LightLockedColor { get; set; }

    /// <summary>The colour in which a blocked arrow blinks when it hits its obstacle.</summary>
    public required ArrowColorData RiruvuCollidedBlink { get; set; }

    public required Color DotDarkColor { get; set; }
    public required Color DotLightColor { get; set; }
    public required Gradient DarkColorGradient { get; set; }
    public required Gradient LightColorGradient { get; set; }

    /// <summary>The duration of the change from one theme to the other, in seconds.</summary>
    public float TimeToggleColor { get; set; } = 0.25f;

    /// <summary>The colour of the win screen's gold once an advertisement has increased it.</summary>
    public required ThemeColor WinScreenAdsRewardColor { get; set; }

    public Color GetArrowColor(Arrow? arrow, bool isDarkTheme, bool useOldDarkArrowColors)
    {
        if (arrow is null or { Disposed: true })
            return FallbackColor(isDarkTheme);
        if (arrow.Clicked)
            return GetLockedColor(isDarkTheme);
        // The level gives this arrow a colour of its own.
        if (arrow.colorType == ColorType.Any)
            return arrow.color;
        return GetArrowColor(arrow.colorType, arrow.colorIndex, arrow.direction, arrow.Tiles.Count, isDarkTheme, useOldDarkArrowColors);
    }

    public Color GetArrowColor(
        ColorType colorType, int colorIndex, Arrow.Direction direction, int tileCount, bool isDarkTheme, bool useOldDarkArrowColors)
    {
        if (colorType != ColorType.Random)
            return GetColorByIndex(colorIndex, isDarkTheme);
        var colors = (isDarkTheme, useOldDarkArrowColors) switch
        {
            (true, true) => OldDarkDirectionColors,
            (true, false) => DarkRandomColors,
            _ => LightRandomColors,
        };
        if (Array.Find(colors, entry => entry.direction == direction && entry.colors.Length > 0)?.colors is not { } candidates)
            return FallbackColor(isDarkTheme);
        // The seed makes arrows of the same length and direction have the same colour in each level, each time.
        return candidates[new Random(tileCount + (int)direction).Next(candidates.Length)];
    }

    public Color GetColorByIndex(int colorIndex, bool isDarkTheme) =>
        colorIndex >= 0 && colorIndex < CustomArrowColors.Length
            ? CustomArrowColors[colorIndex].In(isDarkTheme)
            : FallbackColor(isDarkTheme);

    public Color GetLockedColor(bool isDarkTheme) => isDarkTheme ? DarkLockedColor : LightLockedColor;

    /// <summary>Returns the colour of the grid's dots while they aren't lit.</summary>
    public Color GetDotColor(bool isDarkTheme) => isDarkTheme ? DotDarkColor : DotLightColor;

    /// <summary>Returns the colours that a lit dot runs through.</summary>
    public Gradient GetColorGradient(bool isDarkTheme) => isDarkTheme ? DarkColorGradient : LightColorGradient;

    public int GetCustomColorCount() => CustomArrowColors.Length;

    /// <summary>Returns the preset's colour in this theme; an invalid index stands for the first preset.</summary>
    public Color GetColorByIndexPreset(int indexPreset, bool isDarkTheme)
    {
        var preset = ColorPresetData[indexPreset >= 0 && indexPreset < ColorPresetData.Length ? indexPreset : 0];
        return isDarkTheme ? preset.Dark : preset.Light;
    }

    /// <summary>Creates the colour theme of a level. A monochrome one takes its colour at random.</summary>
    public ILevelColorTheme GetLevelColorTheme(LevelColorThemeType type, bool isDarkTheme) =>
        type == LevelColorThemeType.Monochrome ? new MonochromeColorTheme(this, isDarkTheme) : new ConfigBaseColorTheme(this, isDarkTheme);

    /// <summary>Returns the colour for an arrow that doesn't exist, or for which no colour is configured.</summary>
    internal static Color FallbackColor(bool isDarkTheme) => isDarkTheme ? Color.White : Color.Black;
}

/// <summary>The colours for arrows that point in this direction. Each arrow has one of them.</summary>
public sealed record DirectionColor(Arrow.Direction direction, Color[] colors);

public readonly record struct ArrowColorData(Color Dark, Color Light)
{
    public Color In(bool isDarkTheme) => isDarkTheme ? Dark : Light;
}

public readonly record struct ColorPresetData(string Name, Color Dark, Color Light);
