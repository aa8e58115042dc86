using Engine;
using Infrastructure.JsonLevel;

namespace Benchmark;

/// <summary>Creates levels that are completely filled with arrows.</summary>
static class FullLevel
{
    const int LongestArrow = 10;

    /// <summary>The average number of cells that an arrow covers.</summary>
    const float CellsForEach = 6.5f;

    static readonly Cell[] Steps = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];

    /// <param name="aspect">The ratio of the board's width to its height.</param>
    public static LevelDto Make(int arrows, float aspect)
    {
        var random = new Random(7);
        var width = (int)MathF.Ceiling(MathF.Sqrt(arrows * CellsForEach * aspect));
        var size = new Cell(width, (int)MathF.Ceiling(width / aspect));
        var cells = Enumerable.Range(0, size.X * size.Y).Select(i => SaveUtility.IndexToTile(i, width)).ToArray();
        random.Shuffle(cells);
        var free = cells.ToHashSet();
        var level = new LevelDto { XSize = size.X, YSize = size.Y, Revedo = [] };
        foreach (var start in cells)
            if (level.Revedo.Count < arrows && Grow(start, free, random) is { Count: > 1 } body)
                level.Revedo.Add(new() { Indices = [.. body.Select(cell => SaveUtility.TileToIdx(cell, width))] });
        return level;
    }

    static List<Cell> Grow(Cell start, HashSet<Cell> free, Random random)
    {
        var body = new List<Cell>();
        var length = random.Next(3, LongestArrow + 1);
        Cell? next = start;
        while (next is { } cell && free.Remove(cell))
        {
            body.Add(cell);
            Cell[] neighbours = [.. Steps.Select(step => cell + step).Where(free.Contains)];
            next = neighbours.Length == 0 || body.Count == length ? null : neighbours[random.Next(neighbours.Length)];
        }
        return body;
    }
}
