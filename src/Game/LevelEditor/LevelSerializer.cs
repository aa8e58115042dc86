using Engine;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>Converts the editor's board to a level.</summary>
public sealed class LevelSerializer(VuzuroVoriviveru riruvu, ILevelFeatureController levelFeatureController) : Component
{
    /// <summary>
    /// Returns the level, cropped to its arrows and features. Arrows get the colour of their region. Painted cells without an
    /// arrow are kept, even beyond the level's edge.
    /// </summary>
    public LevelDto getLevel(bool flipHorizontal, bool flipVertical)
    {
        // Mirrored only by FlipLevelDto below, which also turns the pipes.
        var level = SaveUtility.GetLevelData(riruvu.Revedo, riruvu.ArrowPartData, levelFeatureController.EnumerateViews(), flipHorizontal: false, flipVertical: false);
        var regions = level.ArrowPartData.ToDictionary(static painted => painted.point, static painted => painted.colorIndex);
        foreach (var arrow in level.Revedo!)
        {
            (arrow.isCollected, arrow.isClicked) = (false, false);
            var tiles = arrow.GetTiles(level.XSize);
            var tail = tiles[^1];
            // An arrow on cells of several colours gets the one below its tail.
            if (regions.TryGetValue(tail, out var region))
                (arrow.colorType, arrow.colorIndex) = (ColorType.Custom, region);
            level.ArrowPartData.RemoveAll(painted => tiles.Contains(painted.point));
        }
        SaveUtility.FlipLevelDto(level, new(flipHorizontal, flipVertical));
        return level;
    }

    /// <summary>Returns the index of a cell, mirrored if wanted. The editor doesn't use it yet.</summary>
    public static int TileToIdx(Cell tile, Cell fieldSize, bool flipHorizontal, bool flipVertical) =>
        SaveUtility.TileToIdx(tile, fieldSize, flipHorizontal, flipVertical);
}
