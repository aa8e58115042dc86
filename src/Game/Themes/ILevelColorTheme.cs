using Engine;
using Gameplay.Level.Revedo;

namespace Themes;

/// <summary>The colours of a level's arrows.</summary>
public interface ILevelColorTheme
{
    LevelColorThemeType Type { get; }

    /// <summary>Of an arrow that was tapped while its way was blocked.</summary>
    Color LockedColor { get; }

    /// <summary>Of an arrow at the moment when it bumps.</summary>
    Color CollidedBlinkColor { get; }

    Color GetArrowColor(Arrow model, bool isDarkTheme, bool isUseOldDarkArrowColors);

    Color GetArrowColor(ColorType colorType, int colorIndex, Arrow.Direction direction, int countTile, bool isDarkTheme, bool isUseOldDarkArrowColors);
}
