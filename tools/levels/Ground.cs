using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;
using LevelEditor;

namespace LevelMaker;

/// <summary>
/// The cells of a shape that arrows are to cover, all but those of features, and the positions from which arrows could leave.
/// </summary>
sealed class Ground
{
    readonly Shape _shape;

    public Ground(Shape shape, List<LevelFeatureDto> features)
    {
        (_shape, Features) = (shape, features);
        Cells = [.. Enumerable.Range(0, Size.X * Size.Y).Where(cell => shape[cell] != Shape.Empty && !features.Exists(feature => feature.Index == cell))];
        var cells = Cells.ToHashSet();
        Neighbours = new int[Size.X * Size.Y][];
        foreach (var cell in Cells)
            Neighbours[cell] = [.. Around(cell).Where(other => cells.Contains(other) && shape[other] == shape[cell])];
        Heads = [.. FindHeads()];
    }

    public Cell Size => _shape.Size;
    public List<LevelFeatureDto> Features { get; }

    /// <summary>The indices of the cells that arrows are to cover.</summary>
    public int[] Cells { get; }

    /// <summary>
    /// The neighbours of each cell into which an arrow can continue, as they have the same colour. Null for cells that arrows don't
    /// cover.
    /// </summary>
    public int[][] Neighbours { get; }

    /// <summary>All possible heads of arrows that could leave.</summary>
    public Head[] Heads { get; }

    IEnumerable<int> Around(int cell)
    {
        var tile = SaveUtility.IndexToTile(cell, Size.X);
        return Enum.GetValues<Arrow.Direction>().Select(way => tile + way.GetOffset())
            .Where(next => LevelGridUtils.IsInside(next, Cell.Zero, Size)).Select(next => SaveUtility.TileToIdx(next, Size.X));
    }

    IEnumerable<Head> FindHeads()
    {
        var finder = new WayFinder(Size, Features);
        foreach (var cell in Cells)
            foreach (var neck in Neighbours[cell])
                // Pipes can lead a way back to where it begins.
                if (finder.Find(cell, neck) is { End: not WayEnd.Blocked } way && !way.Cells.Contains(cell))
                    yield return new(cell, neck, DirectionOf(cell, neck), way.Cells, [.. Features.Where(feature => way.Cells.Contains(feature.Index))]);
    }

    Arrow.Direction DirectionOf(int cell, int neck) =>
        Arrow.GetDirection(SaveUtility.IndexToTile(neck, Size.X), SaveUtility.IndexToTile(cell, Size.X));
}

/// <summary>A possible head of an arrow, with its way out.</summary>
/// <param name="Cell">The index of the head's cell.</param>
/// <param name="Neck">The index of the cell behind the head.</param>
/// <param name="Way">The cells on the way out, nearest first.</param>
/// <param name="Met">The features on the way out.</param>
sealed record Head(int Cell, int Neck, Arrow.Direction Direction, int[] Way, LevelFeatureDto[] Met)
{
    /// <summary>How many arrows must leave before all blocks on the way have disappeared.</summary>
    public int Waits { get; } = Met.Select(BlockExtensions.GetCount).DefaultIfEmpty().Max();
}
