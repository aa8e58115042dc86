using Engine;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using LevelEditor;

namespace LevelMaker;

/// <summary>Finds positions for features where arrows can use them.</summary>
sealed class FeatureLayout(Shape shape, Random random)
{
    const int Attempts = 200;

    /// <summary>The smallest distances in cells: between two features, and from a blade or a block to the edge.</summary>
    const int Apart = 4, FromEdge = 2;

    /// <summary>The greatest distance of a pipe from the nearest edge, in cells. Pipes are never in a corner.</summary>
    const int PipeFromEdge = 3;

    /// <summary>
    /// The share of arrows that must leave before a block disappears: for the first of several blocks, and for the last or only
    /// one.
    /// </summary>
    const double FirstBlock = 0.25, LastBlock = 0.55;

    /// <summary>The average number of cells that an arrow covers.</summary>
    const double CellsOfArrow = 6;

    readonly List<LevelFeatureDto> _features = [];

    /// <summary>Places these features, or as many of them as there is room for.</summary>
    public static List<LevelFeatureDto> Place(Shape shape, LevelFeatureType[] types, Random random)
    {
        var layout = new FeatureLayout(shape, random);
        foreach (var type in types)
            layout.Place(type, blockCount: types.Count(static other => other == LevelFeatureType.Block));
        return layout._features;
    }

    /// <param name="blockCount">The number of blocks that the level is to have.</param>
    void Place(LevelFeatureType type, int blockCount)
    {
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            var tile = new Cell(random.Next(shape.Size.X), random.Next(shape.Size.Y));
            if (!IsFarFromOthers(tile) || !IsSurrounded(tile) || !Suits(type, tile))
                continue;
            object? data = type switch
            {
                LevelFeatureType.Block => NewBlock(blockCount),
                LevelFeatureType.Pipe => new PipeFeatureData { RotationType = FindTurn(tile) },
                LevelFeatureType.Blade or LevelFeatureType.None => null,
            };
            _features.Add(new() { Index = SaveUtility.TileToIdx(tile, shape.Size.X), FeatureType = type, FeatureData = data });
            return;
        }
    }

    bool IsFarFromOthers(Cell tile) => _features.TrueForAll(feature =>
    {
        var (x, y) = tile - SaveUtility.IndexToTile(feature.Index, shape.Size.X);
        return Math.Abs(x) + Math.Abs(y) >= Apart;
    });

    /// <summary>Whether all neighbours of the cell that are on the board belong to the shape.</summary>
    bool IsSurrounded(Cell tile)
    {
        for (var x = Math.Max(0, tile.X - 1); x <= Math.Min(shape.Size.X - 1, tile.X + 1); x++)
            for (var y = Math.Max(0, tile.Y - 1); y <= Math.Min(shape.Size.Y - 1, tile.Y + 1); y++)
                if (shape[y * shape.Size.X + x] == Shape.Empty)
                    return false;
        return true;
    }

    bool Suits(LevelFeatureType type, Cell tile)
    {
        // The distances from the nearest edges.
        var (x, y) = (Math.Min(tile.X, shape.Size.X - 1 - tile.X), Math.Min(tile.Y, shape.Size.Y - 1 - tile.Y));
        var (nearest, other) = (Math.Min(x, y), Math.Max(x, y));
        return type == LevelFeatureType.Pipe ? nearest is >= 1 and <= PipeFromEdge && other >= FromEdge : nearest >= FromEdge;
    }

    /// <summary>
    /// Returns the rotation of a pipe with one opening towards the nearest edge, and the other towards the side with more room.
    /// </summary>
    PipeFeatureData.Type FindTurn(Cell tile)
    {
        var (left, down) = (tile.X, tile.Y);
        var (right, up) = (shape.Size.X - 1 - left, shape.Size.Y - 1 - down);
        var isNearSide = Math.Min(left, right) <= Math.Min(down, up);
        var opensRight = isNearSide ? right < left : right > left;
        var opensUp = isNearSide ? up > down : up < down;
        return (opensRight, opensUp) switch
        {
            (false, false) => PipeFeatureData.Type.LeftDown,
            (true, false) => PipeFeatureData.Type.DownRight,
            (true, true) => PipeFeatureData.Type.RightUp,
            (false, true) => PipeFeatureData.Type.UpLeft,
        };
    }

    BlockFeatureData NewBlock(int blockCount)
    {
        var placed = _features.Count(BlockExtensions.IsBlock);
        var share = blockCount == 1 ? LastBlock : FirstBlock + (LastBlock - FirstBlock) * placed / (blockCount - 1);
        var cells = Enumerable.Range(0, shape.Size.X * shape.Size.Y).Count(cell => shape[cell] != Shape.Empty);
        var arrowsBefore = Math.Max(2, (int)(cells / CellsOfArrow * share));
        return new() { Value = arrowsBefore, CurrentValue = arrowsBefore };
    }
}
