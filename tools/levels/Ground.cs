using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;
using LevelEditor;

namespace LevelMaker;

/// <summary>Where arrows are to be laid: the cells of a shape between the features that stand there.</summary>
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

    /// <summary>The numbers of the cells that arrows are to cover.</summary>
    public int[] Cells { get; }

    /// <summary>For each cell those where an arrow may go on, as it stays within its colour.</summary>
    public int[][] Neighbours { get; }

    /// <summary>All ways in which an arrow could point and leave.</summary>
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
                if (finder.Find(cell, neck) is { End: not WayEnd.Blocked } way && !way.Cells.Contains(cell))
                    yield return new(cell, neck, DirectionOf(cell, neck), way.Cells, [.. Features.Where(feature => way.Cells.Contains(feature.Index))]);
    }

    Arrow.Direction DirectionOf(int cell, int neck) =>
        Arrow.GetDirection(SaveUtility.IndexToTile(neck, Size.X), SaveUtility.IndexToTile(cell, Size.X));
}

/// <summary>The first two cells of an arrow that could lie there, and where it would go.</summary>
/// <param name="Way">The cells before it.</param>
/// <param name="Met">The features on its way.</param>
sealed record Head(int Cell, int Neck, Arrow.Direction Direction, int[] Way, LevelFeatureDto[] Met)
{
    /// <summary>How many arrows must have left before all blocks on the way are gone.</summary>
    public int Waits { get; } = Met.Select(BlockExtensions.GetCount).DefaultIfEmpty().Max();
}
