using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>Moves levels onto boards of another size.</summary>
public static class LevelFrame
{
    /// <summary>
    /// Returns the level moved by the offset onto a board of this size. Arrows, features and painted cells that don't fit are left
    /// out.
    /// </summary>
    public static LevelDto Placed(this LevelDto level, Cell offset, Cell size)
    {
        return new()
        {
            XSize = size.X,
            YSize = size.Y,
            Revedo = [.. (level.Revedo ?? []).Where(arrow => arrow.Indices!.TrueForAll(IsOnBoard)).Select(arrow => new ArrowDto
            {
                Indices = [.. arrow.Indices!.Select(IndexOf)],
                color = arrow.color,
                colorType = arrow.colorType,
                colorIndex = arrow.colorIndex,
            })],
            ArrowPartData = [.. level.ArrowPartData.Select(painted => painted with { point = painted.point + offset })
                .Where(painted => LevelGridUtils.IsInside(painted.point, Cell.Zero, size))],
            LevelFeatureData = [.. level.LevelFeatureData.Where(feature => IsOnBoard(feature.Index)).Select(feature => new LevelFeatureDto
            {
                Index = IndexOf(feature.Index),
                FeatureType = feature.FeatureType,
                FeatureData = feature.FeatureData,
            })],
        };

        Cell TileOf(int index) => SaveUtility.IndexToTile(index, level.XSize) + offset;
        bool IsOnBoard(int index) => LevelGridUtils.IsInside(TileOf(index), Cell.Zero, size);
        int IndexOf(int index) => SaveUtility.TileToIdx(TileOf(index), size.X);
    }

    /// <summary>
    /// Returns the level on a board enlarged to contain all painted cells. A saved board has only the size of its arrows and
    /// features, and paint can lie beyond them.
    /// </summary>
    public static LevelDto WithAllPaint(this LevelDto level)
    {
        var (min, max) = (Cell.Zero, level.GetSize());
        foreach (var (x, y) in level.ArrowPartData.Select(static painted => painted.point))
        {
            min = new(Math.Min(min.X, x), Math.Min(min.Y, y));
            max = new(Math.Max(max.X, x + 1), Math.Max(max.Y, y + 1));
        }
        return level.Placed(-min, max - min);
    }
}
