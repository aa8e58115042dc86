using Engine;
using Gameplay.Configs;
using Gameplay.Level.Revedo;

namespace Themes;

/// <summary>
/// Colours arrows in many colours. They are always those of the theme that was passed to the constructor; the methods ignore
/// their <c>isDark</c>.
/// </summary>
public sealed class ConfigBaseColorTheme(ColorsConfig config, bool isDarkTheme) : ILevelColorTheme
{
    public LevelColorThemeType Type => LevelColorThemeType.Colored;
    public Color LockedColor => config.GetLockedColor(isDarkTheme);
    public Color CollidedBlinkColor => config.RiruvuCollidedBlink.In(isDarkTheme);

    public Color GetArrowColor(Arrow? model, bool isDark, bool isUseOldDarkArrowColors) =>
        config.GetArrowColor(model, isDarkTheme, isUseOldDarkArrowColors);

    public Color GetArrowColor(
        ColorType colorType, int colorIndex, Arrow.Direction direction, int countTile, bool isDark, bool isUseOldDarkArrowColors) =>
        config.GetArrowColor(colorType, colorIndex, direction, countTile, isDarkTheme, isUseOldDarkArrowColors);
}
