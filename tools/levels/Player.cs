using Common;
using LevelEditor;

namespace LevelMaker;

/// <summary>A simulated player. They tap arrows that seem free to them, and remember what a bumped one waits for.</summary>
/// <param name="sight">How many cells they look ahead of a head.</param>
/// <param name="slips">The chance to overlook a blocker, for each cell that it is away.</param>
/// <param name="staysNear">They go on near the last arrow, not just anywhere.</param>
/// <param name="whims">The share of taps that go to any arrow, without a look.</param>
sealed class Player(int sight, double slips = 0, bool staysNear = false, double whims = 0)
{
    /// <summary>Taps wherever the next cell is empty.</summary>
    public static readonly Player Hasty = new(sight: 1);

    /// <summary>Doesn't see yet how it goes.</summary>
    public static readonly Player New = new(sight: 1, whims: 0.2);

    public static readonly Player Attentive = new(sight: 4);

    /// <summary>Follows each line to its end.</summary>
    public static readonly Player Careful = new(sight: int.MaxValue, slips: 0.03, staysNear: true);

    /// <summary>How far they jump at random when they stay near, in cells squared.</summary>
    const int Straying = 8;

    /// <summary>
    /// Taps arrows at random, and none twice while there are others. As only its first bump costs a move, one tap for each
    /// arrow tells how the game ends.
    /// </summary>
    public static Playthrough TapBlindly(Puzzle puzzle, SeededRandom random)
    {
        var order = Enumerable.Range(0, puzzle.Lines.Length).ToArray();
        random.Shuffle(order);
        var gone = new bool[order.Length];
        foreach (var (moved, arrow) in order.Index())
            gone[arrow] = puzzle.Lines[arrow].Waits <= moved && Array.TrueForAll(puzzle.Lines[arrow].Blockers, blocker => gone[blocker.Arrow]);
        return new(gone.Count(static isGone => !isGone), order.Length, Looks: 0);
    }

    /// <summary>Plays until the board is empty.</summary>
    public Playthrough Play(Puzzle puzzle, SeededRandom random)
    {
        var lines = puzzle.Lines;
        var live = Enumerable.Range(0, lines.Length).ToList();
        var gone = new bool[lines.Length];
        // An arrow has moved when it has left or bumped: that is what counts for blocks.
        var hasMoved = new bool[lines.Length];
        var knownBlocker = new int?[lines.Length];
        var (moved, mistakes, looks, last) = (0, 0, 0, -1);
        while (live.Count > 0)
        {
            Sort(live, puzzle, last, random);
            var isWhim = whims > 0 && random.NextShare() < whims;
            var next = live.FindIndex(arrow => MayBeFree(arrow) && (isWhim || SeemsFree(arrow)));
            last = next < 0 ? throw new ArgumentException("It can't be solved", nameof(puzzle)) : live[next];
            knownBlocker[last] = NextBlocker(last)?.Arrow;
            if (knownBlocker[last] == null && lines[last].Waits <= moved)
            {
                gone[last] = true;
                live.RemoveAt(next);
            }
            else if (!hasMoved[last])
                mistakes++;
            if (!hasMoved[last])
                moved++;
            hasMoved[last] = true;
        }
        return new(mistakes, lines.Length, looks);

        // As far as its bumps have shown.
        bool MayBeFree(int arrow)
        {
            looks++;
            return !(hasMoved[arrow] && lines[arrow].Waits > moved || knownBlocker[arrow] is { } known && !gone[known]);
        }

        // A block can't be overlooked.
        bool SeemsFree(int arrow) => lines[arrow].Waits <= moved
            && (NextBlocker(arrow) is not { } next || next.Distance > sight || Overlooks(next.Distance, random));

        Puzzle.Blocker? NextBlocker(int arrow)
        {
            foreach (var blocker in lines[arrow].Blockers)
                if (!gone[blocker.Arrow])
                    return blocker;
            return null;
        }
    }

    bool Overlooks(int distance, SeededRandom random) => slips > 0 && random.NextShare() < 1 - Math.Pow(1 - slips, distance - 1);

    void Sort(List<int> live, Puzzle puzzle, int last, SeededRandom random)
    {
        random.Shuffle(live);
        if (!staysNear || last < 0)
            return;
        int[] nearestFirst = [.. live.OrderBy(arrow => puzzle.DistanceSquared(last, arrow) + random.NextShare() * Straying)];
        live.Clear();
        live.AddRange(nearestFirst);
    }
}

/// <summary>How a game went.</summary>
/// <param name="Mistakes">Arrows that bumped; each counts once.</param>
/// <param name="Looks">How often the player looked at an arrow.</param>
readonly record struct Playthrough(int Mistakes, int Arrows, int Looks)
{
    const double SecondsForTap = 0.6, SecondsForLook = 0.25;

    public double Seconds => SecondsForTap * (Arrows + Mistakes) + SecondsForLook * Looks;
}
