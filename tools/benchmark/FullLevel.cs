using Engine;
using Infrastructure.JsonLevel;

namespace Benchmark;

/// <summary>Creates levels that are densely filled with arrows. Nothing ensures that they can be solved.</summary>
static class FullLevel
{
    const int MinLength = 3, MaxLength = 10;

    /// <summary>
    /// The number of cells on the board for each arrow. An arrow covers fewer on average, so there is room for all of them.
    /// </summary>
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
            // An arrow needs at least a head and a neck.
            if (level.Revedo.Count < arrows && Grow(start, free, random) is { Count: > 1 } body)
                level.Revedo.Add(new() { Indices = [.. body.Select(cell => SaveUtility.TileToIdx(cell, width))] });
        return level;
    }

    /// <summary>
    /// Returns the cells of an arrow that starts here and winds through free cells. It ends early where there are none, and is
    /// empty if the start isn't free.
    /// </summary>
    static List<Cell> Grow(Cell start, HashSet<Cell> free, Random random)
    {
        var body = new List<Cell>();
        var length = random.Next(MinLength, MaxLength + 1);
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
