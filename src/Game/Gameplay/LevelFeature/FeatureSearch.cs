using Engine;
using Gameplay.Level.Revedo;

namespace Gameplay.LevelFeature;

/// <summary>Finds features for arrows, among those that lie on a board.</summary>
static class FeatureSearch
{
    static readonly Cell[] Diagonals = [new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)];

    /// <summary>What an arrow meets that enters the cell: the feature on it, else the first pipe beside it whose corner reaches in.</summary>
    /// <param name="size">Of the level.</param>
    public static IInteractableFeature? FindInWay(Dictionary<Cell, ILevelFeatureView> views, Cell size, Cell tile, Arrow.Direction direction)
    {
        if (views.GetValueOrDefault(tile) is IInteractableFeature feature)
            return feature;
        foreach (var diagonal in Diagonals)
            if (views.GetValueOrDefault(tile + diagonal) is IDirectionSwitcherFeature pipe
                && LevelGridUtils.IsInside(pipe.Position, Cell.Zero, size)
                && PipeFeatureData.BlockedCorner[(pipe.RotationType, direction)] == diagonal)
                return pipe as IInteractableFeature;
        return null;
    }
}
