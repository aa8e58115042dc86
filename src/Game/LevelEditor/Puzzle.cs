using Engine;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>A level as a puzzle: what each arrow waits for.</summary>
public sealed class Puzzle
{
    /// <summary>What is nearer is seen at a glance.</summary>
    const int Near = 3;

    readonly LevelDto _level;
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

    /// <summary>One for each arrow, in the level's order.</summary>
    public Line[] Lines { get; }

    /// <summary>How many pairs of arrows there are of which one is in the other's way, and not just before its head.</summary>
    public int FarBlockers => Lines.Sum(line => line.Blockers.Count(blocker => blocker.Distance > Near));

    /// <summary>How hard the level is to read, whatever its size.</summary>
    public float Difficulty => (float)FarBlockers / Lines.Length;

    public int FreeAtFirst => Lines.Count(static line => line is { Blockers: [], Waits: 0, Way.End: not WayEnd.Blocked });

    public float ShareFree => (float)FreeAtFirst / Lines.Length;

    /// <summary>Takes all free arrows away at once, again and again. Some stay when the level can't be solved.</summary>
    public Solution Solve()
    {
        var gone = new bool[Lines.Length];
        var (left, rounds, counted) = (0, 0, 0);
        while (true)
        {
            int[] free = [.. Enumerable.Range(0, gone.Length).Where(i => !gone[i] && IsFree(Lines[i]))];
            if (free.Length == 0)
                return new(left, rounds);
            foreach (var i in free)
                gone[i] = true;
            left += free.Length;
            rounds++;
            // What a blade cuts is not counted, so that blocks can only fall earlier than foreseen.
            counted += free.Count(i => Lines[i].Way.End == WayEnd.Edge);
        }

        bool IsFree(Line line) => line.Way.End != WayEnd.Blocked && line.Waits <= counted && Array.TrueForAll(line.Blockers, blocker => gone[blocker.Arrow]);
    }

    /// <summary>How far it is from one head to another, in cells squared.</summary>
    public int DistanceSquared(int arrow, int other)
    {
        var (x, y) = HeadOf(arrow) - HeadOf(other);
        return x * x + y * y;
    }

    /// <summary>How many arrows meet the feature.</summary>
    public int CountUsers(LevelFeatureDto feature) => Lines.Count(line => line.Way.Cells.Contains(feature.Index));

    /// <summary>Whether it can't be solved when these features are taken away.</summary>
    public bool Needs(params LevelFeatureDto[] features) => WithFeatures(_level.LevelFeatureData.Except(features)).Solve().Leaving < Lines.Length;

    /// <summary>How many arrows could not leave if the blocks stood for ever.</summary>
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
        return new(way, [.. blockers], way.Cells.Max(cell => (int?)_blocks.GetValueOrDefault(cell)) ?? 0);
    }

    /// <param name="Blockers">The arrows in the way, the nearest first, each once.</param>
    /// <param name="Waits">How many arrows must leave before all blocks in the way are gone.</param>
    public sealed record Line(Way Way, Blocker[] Blockers, int Waits);

    public readonly record struct Blocker(int Arrow, int Distance);

    /// <param name="Leaving">How many arrows leave.</param>
    /// <param name="Queue">How many must leave one after the other, at the most.</param>
    public readonly record struct Solution(int Leaving, int Queue);
}
