using DataStorage;
using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;

namespace Themes;

/// <summary>The colours of a level's arrows.</summary>
public interface ILevelColorTheme
{
    LevelColorThemeType Type { get; }

    /// <summary>The colour of an arrow that was tapped while its way was blocked.</summary>
    Color LockedColor { get; }

    /// <summary>The colour of an arrow at the moment when it bumps into an obstacle.</summary>
    Color CollidedBlinkColor { get; }

    Color GetArrowColor(Arrow model, bool isDarkTheme, bool isUseOldDarkArrowColors);

    /// <summary>Returns the colour of an arrow with these properties.</summary>
    /// <param name="colorIndex">The index of the colour that the level defines; ignored if the type is random.</param>
    /// <param name="countTile">The length of the arrow, in cells.</param>
    /// <param name="isUseOldDarkArrowColors">Whether the dark theme has its earlier colours.</param>
    Color GetArrowColor(ColorType colorType, int colorIndex, Arrow.Direction direction, int countTile, bool isDarkTheme, bool isUseOldDarkArrowColors);
}

static class LevelColorThemeExtensions
{
    /// <summary>Returns the colour that the level defines for an arrow, or else that of the theme.</summary>
    public static Color ColorOf(this ILevelColorTheme theme, Arrow arrow)
    {
        // Despite its name, the type Random keeps a colour that the level defines. Black and transparent stand for none.
        var isColorDefined = arrow.color != Color.Black && arrow.color != Color.Clear;
        var hasOwnColor = arrow.colorType == ColorType.Random && isColorDefined;
        return hasOwnColor ? arrow.color : theme.GetArrowColor(arrow, SaveUtility.DarkTheme, Data.Configs.Start.UseOldDarkArrowColors);
    }

    /// <summary>Returns the colour that the level defines for a single cell of an arrow; null if it defines none.</summary>
    public static Color? OwnColorOf(this ILevelColorTheme theme, Arrow arrow, Cell tile, IReadOnlyList<ArrowPartData> ownColors)
    {
        foreach (var own in ownColors)
            if (own.point == tile)
                // Themes ignore both flags for custom colours, and cells have no others.
                return theme.GetArrowColor(own.colorType, own.colorIndex, arrow.direction, arrow.Tiles.Count, isDarkTheme: true, isUseOldDarkArrowColors: true);
        return null;
    }
}
