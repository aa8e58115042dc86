using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>The end of an arrow's way: the board's edge, a blade, or pipes that block the arrow or turn it in a circle.</summary>
public enum WayEnd { Edge, Blade, Blocked }

/// <summary>The way of an arrow out of the board, ignoring other arrows and blocks.</summary>
/// <param name="Cells">The indices of the cells on the way, nearest first.</param>
public readonly record struct Way(int[] Cells, WayEnd End);

/// <summary>Finds the ways of arrows by the game's own path rule.</summary>
public sealed class WayFinder(Cell size, List<LevelFeatureDto> features)
{
    readonly ClearedBoard _board = new(features.Select(feature => InvisibleFeature.From(feature, size.X)), size);

    /// <summary>Returns the way of an arrow from the indices of its first two cells.</summary>
    public Way Find(int head, int neck)
    {
        var path = FindPath(SaveUtility.IndexToTile(head, size.X), SaveUtility.IndexToTile(neck, size.X));
        int[] cells = [.. path.Where(step => LevelGridUtils.IsInside(step.Tile, Cell.Zero, size)).Select(step => SaveUtility.TileToIdx(step.Tile, size.X))];
        // Without arrows and blocks, only a blade can end the way of an arrow that isn't locked.
        return new(cells, path.Locked ? WayEnd.Blocked : path.Collision.HasCollision ? WayEnd.Blade : WayEnd.Edge);
    }

    /// <inheritdoc cref="ClearedBoard.FindPath"/>
    public ArrowPath FindPath(Cell head, Cell neck) => _board.FindPath(head, neck);
}
