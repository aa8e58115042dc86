using Engine;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>
/// Analyses a level: what each arrow has to wait for, and how hard the level is. The program that makes the levels uses all of it,
/// the editor only <see cref="Lines"/> and <see cref="FindShortArrows"/>.
/// </summary>
public sealed class Puzzle
{
    /// <summary>Blockers up to this distance, in cells, are easy to see.</summary>
    const int Near = 3;

    /// <summary>The share of arrows that may have only two cells, as they fill gaps.</summary>
    const double ToleratedShortArrows = 0.05;

    readonly LevelDto _level;

    /// <summary>How many arrows must leave before each block disappears, by the index of its cell.</summary>
    readonly Dictionary<int, int> _blocks;

    public Puzzle(LevelDto level)
    {
        _level = level;
        _blocks = level.LevelFeatureData.Where(BlockExtensions.IsBlock).ToDictionary(static block => block.Index, BlockExtensions.GetCount);
        var finder = new WayFinder(level.GetSize(), level.LevelFeatureData);
        var owners = new int?[level.XSize * level.YSize];
        var arrows = level.Revedo!;
        foreach (var (number, arrow) in arrows.Index())
            foreach (var cell in arrow.Indices!)
                owners[cell] = number;
        Lines = [.. arrows.Select(arrow => Read(finder.Find(arrow.Indices![0], arrow.Indices[1]), owners))];
    }

    /// <summary>The way of each arrow, in the level's order.</summary>
    public Line[] Lines { get; }

    /// <summary>The number of blockers that are more than <see cref="Near"/> cells ahead, summed over all arrows.</summary>
    public int FarBlockers => Lines.Sum(line => line.Blockers.Count(blocker => blocker.Distance > Near));

    /// <summary>
    /// How hard the level is to read: the average number of far blockers per arrow, which doesn't depend on the level's size.
    /// </summary>
    public float Difficulty => (float)FarBlockers / Lines.Length;

    public int FreeAtFirst => Lines.Count(static line => line is { Blockers: [], Waits: 0, Way.End: not WayEnd.Blocked });

    public float ShareFree => (float)FreeAtFirst / Lines.Length;

    /// <summary>Removes all free arrows at once, in rounds, until none is free. In an unsolvable level, some remain.</summary>
    public Solution Solve()
    {
        var gone = new bool[Lines.Length];
        var (leaving, rounds, counted) = (0, 0, 0);
        while (true)
        {
            int[] free = [.. Enumerable.Range(0, gone.Length).Where(i => !gone[i] && IsFree(Lines[i]))];
            if (free.Length == 0)
                return new(leaving, rounds);
            foreach (var i in free)
                gone[i] = true;
            leaving += free.Length;
            rounds++;
            // Arrows cut by a blade aren't counted, so that in play blocks can only disappear earlier than here.
            counted += free.Count(i => Lines[i].Way.End == WayEnd.Edge);
        }

        bool IsFree(Line line) => line.Way.End != WayEnd.Blocked && line.Waits <= counted && Array.TrueForAll(line.Blockers, blocker => gone[blocker.Arrow]);
    }

    /// <summary>Returns the squared distance between the heads of two arrows, in cells.</summary>
    public int DistanceSquared(int arrow, int other)
    {
        var (x, y) = HeadOf(arrow) - HeadOf(other);
        return x * x + y * y;
    }

    /// <summary>Returns how many arrows have the feature on their way.</summary>
    public int CountUsers(LevelFeatureDto feature) => Lines.Count(line => line.Way.Cells.Contains(feature.Index));

    /// <summary>
    /// Returns the arrows of two cells if they are more than this share of all arrows, which looks untidy; otherwise none.
    /// </summary>
    public ArrowDto[] FindShortArrows(double toleratedShare = ToleratedShortArrows)
    {
        ArrowDto[] shortArrows = [.. _level.Revedo!.Where(static arrow => arrow.Indices!.Count == 2)];
        return shortArrows.Length > Math.Ceiling(Lines.Length * toleratedShare) ? shortArrows : [];
    }

    /// <summary>Whether the level can't be solved without these features.</summary>
    public bool Needs(params LevelFeatureDto[] features) => WithFeatures(_level.LevelFeatureData.Except(features)).Solve().Leaving < Lines.Length;

    /// <summary>Returns how many arrows couldn't leave if the blocks never disappeared.</summary>
    public int CountBehindBlocks() =>
        Lines.Length - WithFeatures(_level.LevelFeatureData.Select(static feature => feature.IsBlock() ? feature.WithCount(int.MaxValue) : feature)).Solve().Leaving;

    Puzzle WithFeatures(IEnumerable<LevelFeatureDto> features) =>
        new(new() { XSize = _level.XSize, YSize = _level.YSize, Revedo = _level.Revedo, LevelFeatureData = [.. features] });

    Cell HeadOf(int arrow) => SaveUtility.IndexToTile(_level.Revedo![arrow].Indices![0], _level.XSize);

    Line Read(Way way, int?[] owners)
    {
        var blockers = new List<Blocker>();
        foreach (var (distance, cell) in way.Cells.Index())
            if (owners[cell] is { } arrow && !blockers.Exists(blocker => blocker.Arrow == arrow))
                blockers.Add(new(arrow, distance + 1));
        var waits = way.Cells.Select(cell => _blocks.GetValueOrDefault(cell)).DefaultIfEmpty(0).Max();
        return new(way, [.. blockers], waits);
    }

    /// <param name="Blockers">The arrows in the way, nearest first, each listed once.</param>
    /// <param name="Waits">How many arrows must leave before all blocks in the way have disappeared.</param>
    public sealed record Line(Way Way, Blocker[] Blockers, int Waits);

    public readonly record struct Blocker(int Arrow, int Distance);

    /// <param name="Leaving">The number of arrows that leave.</param>
    /// <param name="Rounds">The number of rounds in which they leave.</param>
    public readonly record struct Solution(int Leaving, int Rounds);
}
