using Engine;
using Gameplay.Level.Revedo;

namespace Gameplay.LevelFeature;

/// <summary>Finds the features that arrows meet on a board.</summary>
static class FeatureSearch
{
    static readonly Cell[] Diagonals = [new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)];

    /// <summary>
    /// Returns the feature that an arrow meets when it enters this cell: the one on the cell, or else a pipe beside the arrow's next
    /// cell that has an opening towards it. Arrows can't cross the cell in front of an opening, so the pipe blocks them here.
    /// <see cref="PipeFeatureData.BlockedCorner"/> has an example.
    /// </summary>
    /// <param name="size">The size of the level's board. Pipes outside of it, which no valid level has, are never in the way.</param>
    public static IInteractableFeature? FindInWay(Dictionary<Cell, ILevelFeatureView> views, Cell size, Cell tile, Arrow.Direction direction)
    {
        if (views.GetValueOrDefault(tile) is IInteractableFeature feature)
            return feature;
        // A pipe beside the next cell is a diagonal neighbour of this one.
        foreach (var diagonal in Diagonals)
            if (views.GetValueOrDefault(tile + diagonal) is IDirectionSwitcherFeature pipe
                && LevelGridUtils.IsInside(pipe.Position, Cell.Zero, size)
                && PipeFeatureData.IsInWay(pipe.RotationType, diagonal, direction))
                return pipe as IInteractableFeature;
        return null;
    }
}
