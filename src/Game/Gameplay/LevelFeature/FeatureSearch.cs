using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Level.Revedo;

namespace Gameplay.LevelFeature;

/// <summary>Finds features for arrows, among those that lie on a board.</summary>
static class FeatureSearch
{
    static readonly Cell[] Diagonals = [new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)];

    /// <summary>What an arrow meets that enters the cell: the feature on it, else the first pipe beside it whose corner reaches in.</summary>
    public static bool TryFindInWay(
        Dictionary<Cell, ILevelFeatureView> views, Cell size, Cell tile, Arrow.Direction direction, [MaybeNullWhen(false)] out IInteractableFeature feature)
    {
        if (views.TryGetValue(tile, out var view) && view is IInteractableFeature onTile)
        {
            feature = onTile;
            return true;
        }
        foreach (var diagonal in Diagonals)
        {
            if (!views.TryGetValue(tile + diagonal, out view) || view.Model.Type != LevelFeatureType.Pipe || !LevelGridUtils.IsInside(tile + diagonal, Cell.Zero, size))
                continue;
            var pipe = (IDirectionSwitcherFeature)view;
            if (PipeFeatureData.BlockedCorner[(pipe.RotationType, direction)] != diagonal)
                continue;
            feature = (IInteractableFeature)view;
            return true;
        }
        feature = null;
        return false;
    }

    /// <summary>The first feature on the path that isn't a pipe.</summary>
    public static bool TryFindOnPath(Dictionary<Cell, ILevelFeatureView> views, ArrowPath path, [MaybeNullWhen(false)] out ILevelFeatureView view)
    {
        for (var i = 0; i < path.Length; i++)
            if (views.TryGetValue(path.GetTile(i), out view) && view.Model.Type != LevelFeatureType.Pipe)
                return true;
        view = null;
        return false;
    }
}
