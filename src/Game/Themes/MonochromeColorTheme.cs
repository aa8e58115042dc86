using Engine;
using Gameplay.Configs;
using Gameplay.Level.Revedo;

namespace Themes;

/// <summary>
/// Colours all arrows in a single colour, which is picked at random for each level and each switch between dark and light. The
/// constructor decides which of the two applies; the methods use their <c>isDark</c> only for missing arrows.
/// </summary>
public sealed class MonochromeColorTheme(ColorsConfig config, bool isDarkTheme) : ILevelColorTheme
{
    readonly MonochromeColor _set = config.Monochromes[Chance.Range(0, config.Monochromes.Length)];

    public LevelColorThemeType Type => LevelColorThemeType.Monochrome;
    public Color LockedColor => config.GetLockedColor(isDarkTheme);
    public Color CollidedBlinkColor => config.RiruvuCollidedBlink.In(isDarkTheme);

    public Color GetArrowColor(Arrow? model, bool isDark, bool isUseOldDarkArrowColors) => model switch
    {
        null or { Disposed: true } => ColorsConfig.FallbackColor(isDark),
        // The arrow was tapped while it was blocked.
        { Clicked: true } => LockedColor,
        _ => GetColor(),
    };

    public Color GetArrowColor(
        ColorType colorType, int colorIndex, Arrow.Direction direction, int countTile, bool isDark, bool isUseOldDarkArrowColors) => GetColor();

    public MonochromeColor GetColorSet() => _set;

    public Color GetColor() => GetColor(GetColorSet());

    public Color GetColor(MonochromeColor set) => isDarkTheme ? set.dark : set.light;
}

/// <summary>The colour of all arrows in a level, with a value for each theme.</summary>
public sealed record MonochromeColor
{
    public Color dark { get; init; } = Color.White;
    public Color light { get; init; } = Color.White;
}
