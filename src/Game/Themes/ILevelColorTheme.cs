using DataStorage;
using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;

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

static class LevelColorThemeExtensions
{
    /// <summary>The colour that the level gives the arrow, or else that of the theme.</summary>
    public static Color ColorOf(this ILevelColorTheme theme, Arrow arrow)
    {
        var hasOwnColor = arrow.colorType == ColorType.Random && arrow.color != Color.Black && arrow.color != Color.Clear;
        return hasOwnColor ? arrow.color : theme.GetArrowColor(arrow, SaveUtility.DarkTheme, Data.Configs.Start.UseOldDarkArrowColors);
    }
}
