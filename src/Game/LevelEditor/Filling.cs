using System.Numerics;
using Engine;
using Kesh.EngineExtensions;

namespace LevelEditor;

/// <summary>One attempt to cover cells with arrows. Each arrow lies on cells of a single colour, and all can leave.</summary>
/// <param name="tiles">The cells to cover.</param>
/// <param name="colors">The colour of each of these cells.</param>
/// <param name="obstacles">The cells that block the way of arrows.</param>
/// <param name="maxLen">The maximum number of cells of an arrow, not counting its head.</param>
/// <param name="curvy">Above 0.5, arrows tend to leave the direction of their first two cells; below, to keep it.</param>
/// <param name="attraction">How strongly arrows prefer cells beside other arrows.</param>
public sealed class Filling(
    IEnumerable<Cell> tiles, IReadOnlyDictionary<Cell, Color> colors, IReadOnlyCollection<Cell> obstacles, int maxLen, float curvy, float attraction)
{
    /// <summary>The number of failed placements in a row that show that there is hardly any room left.</summary>
    const int MaxFailures = 3000;

    /// <summary>The smallest number of cells that an arrow tries to grow behind its first two.</summary>
    const int MinFurtherCells = 2;

    /// <summary>Two colours are equal if the square of their distance is below this.</summary>
    const float SameColor = 1e-10f;

    static readonly Cell[] Directions = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];

    readonly HashSet<Cell> _free = [.. tiles];

    /// <summary>The width and height of the area of all cells and obstacles. Nothing beyond it can block an arrow.</summary>
    readonly Cell _range = GetRange([.. tiles, .. obstacles]);

    readonly Cell[] _shuffledDirections = [.. Directions];

    /// <summary>The cells of the obstacles and of the placed arrows.</summary>
    readonly HashSet<Cell> _locked = [.. obstacles];

    // The arrow being placed: its cells, its way out, and the direction from its head to its neck, the cell behind it.
    readonly List<Cell> _path = [];
    readonly HashSet<Cell> _exitPath = [];
    Cell _direction;

    /// <summary>The cells of each placed arrow, beginning with its head.</summary>
    public List<List<Cell>> Arrows { get; } = [];

    /// <summary>The number of cells without an arrow.</summary>
    public int FreeCount => _free.Count;

    /// <summary>Places arrows at random. Each has a free way out when it is placed, so they can leave in reverse order.</summary>
    /// <param name="steps">The maximum number of placements to try.</param>
    public Filling Run(int steps)
    {
        var border = GetBorder();
        if (border.Count == 0)
            return this;
        var range = GetRange(border);
        for (var failures = 0; steps > 0 && failures < MaxFailures && border.Count > 0; steps--, failures++)
        {
            if (!TryPlaceAtRandom(border, range))
                continue;
            failures = 0;
            border.RemoveAll(_path.Contains);
            AddArrow();
        }
        return this;
    }

    /// <summary>
    /// Adds arrows in the gaps, which may have to wait for others, and then extends tails into free cells beside them.
    /// </summary>
    public Filling FillGaps()
    {
        foreach (var head in _free.ToArray())
            foreach (var direction in Directions)
                if (TryFit(head, direction))
                    break;
        int before;
        do
        {
            before = _free.Count;
            foreach (var tile in _free.ToArray())
                foreach (var arrow in Arrows)
                    if (TryLengthen(arrow, tile))
                        break;
        }
        while (_free.Count < before);
        return this;
    }

    /// <summary>Returns the free cells that have a neighbour which isn't free.</summary>
    List<Cell> GetBorder() => [.. _free.Where(tile => Array.Exists(Directions, step => !_free.Contains(tile + step)))];

    /// <summary>Returns the width and height of the smallest rectangle around the cells.</summary>
    static Cell GetRange(IReadOnlyCollection<Cell> tiles) => tiles.Count == 0 ? Cell.Zero : new(
        tiles.Max(static tile => tile.X) - tiles.Min(static tile => tile.X) + 1,
        tiles.Max(static tile => tile.Y) - tiles.Min(static tile => tile.Y) + 1);

    /// <summary>
    /// Tries to place an arrow that points outwards, with its head a random number of cells inwards from the edge of the free cells.
    /// </summary>
    bool TryPlaceAtRandom(List<Cell> border, Cell range)
    {
        var inwards = Directions[Chance.Range(0, Directions.Length)];
        var edge = border.RandomElement();
        var depth = Chance.Range(0, Along(inwards, range));
        for (var step = 1; step <= depth; step++)
            if (!_free.Contains(edge + inwards * step))
                return false;
        var head = edge + inwards * depth;
        if (!TryBegin(head, inwards) || _exitPath.Overlaps(_locked))
            return false;
        Grow(head);
        return true;
    }

    /// <summary>
    /// Tries to place an arrow with this head. Others may block it, as long as all arrows can still leave in some order.
    /// </summary>
    bool TryFit(Cell head, Cell direction)
    {
        if (!_free.Contains(head) || !TryBegin(head, direction) || _exitPath.Overlaps(obstacles))
            return false;
        Grow(head);
        AddArrow();
        if (CanAllLeave())
            return true;
        Arrows.RemoveAt(Arrows.Count - 1);
        _free.UnionWith(_path);
        _locked.ExceptWith(_path);
        return false;
    }

    /// <summary>Tries to add a cell to the tail of an arrow.</summary>
    bool TryLengthen(List<Cell> arrow, Cell tile)
    {
        if (arrow.Count > maxLen || !Array.Exists(Directions, step => arrow[^1] + step == tile) || !HaveSameColor(arrow[^1], tile))
            return false;
        arrow.Add(tile);
        if (CanAllLeave())
        {
            _locked.Add(tile);
            return _free.Remove(tile);
        }
        arrow.RemoveAt(arrow.Count - 1);
        return false;
    }

    /// <summary>Begins an arrow with this free cell as its head. Returns false if there is no cell for its neck.</summary>
    bool TryBegin(Cell head, Cell direction)
    {
        var neck = head + direction;
        if (!_free.Contains(neck) || !HaveSameColor(head, neck))
            return false;
        _direction = direction;
        _exitPath.Clear();
        _exitPath.UnionWith(WayOut(head, neck));
        return true;
    }

    void Grow(Cell head)
    {
        _path.Clear();
        AddCell(head);
        AddCell(head + _direction);
        for (var remaining = Chance.Range(MinFurtherCells, maxLen); remaining > 0 && GetNextTile(_path[^1]) is { } next; remaining--)
            AddCell(next);
    }

    Cell? GetNextTile(Cell from)
    {
        // Of equally good cells, the first one is chosen.
        _shuffledDirections.Shuffle();
        var (best, chosen) = (0f, default(Cell?));
        foreach (var step in _shuffledDirections)
        {
            var tile = from + step;
            if (!_free.Contains(tile) || _exitPath.Contains(tile) || !HaveSameColor(tile, from))
                continue;
            var neighbours = Directions.Count(side => _locked.Contains(tile + side));
            var keepsFirstDirection = step == _direction;
            var score = 1 + attraction * neighbours + (keepsFirstDirection ? 0.5f - curvy : curvy - 0.5f);
            if (score > best)
                (best, chosen) = (score, tile);
        }
        return chosen;
    }

    void AddCell(Cell tile)
    {
        _path.Add(tile);
        _free.Remove(tile);
    }

    void AddArrow()
    {
        Arrows.Add([.. _path]);
        _locked.UnionWith(_path);
    }

    /// <summary>Whether all placed arrows can leave while the obstacles stay.</summary>
    bool CanAllLeave()
    {
        var remaining = Arrows.ToList();
        var taken = remaining.SelectMany(static arrow => arrow).Concat(obstacles).ToHashSet();
        while (remaining.RemoveAll(TryLeave) > 0) { }
        return remaining.Count == 0;

        bool TryLeave(List<Cell> arrow)
        {
            if (WayOut(arrow[0], arrow[1]).Any(taken.Contains))
                return false;
            taken.ExceptWith(arrow);
            return true;
        }
    }

    /// <summary>Returns the cells straight ahead of an arrow, as far as something could block it.</summary>
    IEnumerable<Cell> WayOut(Cell head, Cell neck)
    {
        var step = head - neck;
        return Enumerable.Range(1, Along(step, _range)).Select(distance => head + step * distance);
    }

    bool HaveSameColor(Cell a, Cell b) => (ToVector(colors[a]) - ToVector(colors[b])).LengthSquared() < SameColor;

    static int Along(Cell direction, Cell lengths) => direction.X != 0 ? lengths.X : lengths.Y;

    static Vector4 ToVector(Color color) => new(color.R, color.G, color.B, color.A);
}
