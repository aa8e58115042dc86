using Common;
using LevelEditor;

namespace LevelMaker;

/// <summary>A simulated player who taps arrows that seem free, and remembers what blocked the others.</summary>
/// <param name="sight">How many cells ahead of an arrow the player looks.</param>
/// <param name="slips">The chance of overlooking a blocker, for each cell between the arrow and it.</param>
/// <param name="staysNear">Whether the player prefers arrows near the last one.</param>
/// <param name="whims">The share of taps on random arrows, without looking.</param>
sealed class Player(int sight, double slips = 0, bool staysNear = false, double whims = 0)
{
    /// <summary>Taps every arrow whose next cell is empty.</summary>
    public static readonly Player Hasty = new(sight: 1);

    /// <summary>Is new to the game: looks only at the next cell, and sometimes not even that.</summary>
    public static readonly Player New = new(sight: 1, whims: 0.2);

    /// <summary>Looks a few cells ahead, and sees everything there.</summary>
    public static readonly Player Attentive = new(sight: 4);

    /// <summary>Checks each arrow's whole way.</summary>
    public static readonly Player Careful = new(sight: int.MaxValue, slips: 0.03, staysNear: true);

    /// <summary>The randomness in the choice of a near arrow, as a squared distance in cells.</summary>
    const int Straying = 8;

    /// <summary>
    /// Taps each arrow once, in random order. This is enough to know the number of mistakes, as only the first tap on a blocked
    /// arrow costs a move.
    /// </summary>
    public static Playthrough TapBlindly(Puzzle puzzle, SeededRandom random)
    {
        var order = Enumerable.Range(0, puzzle.Lines.Length).ToArray();
        random.Shuffle(order);
        var gone = new bool[order.Length];
        // `Waits` is the number of arrows that must have left or bumped before all blocks in the way disappear.
        foreach (var (moved, arrow) in order.Index())
            gone[arrow] = puzzle.Lines[arrow].Waits <= moved && Array.TrueForAll(puzzle.Lines[arrow].Blockers, blocker => gone[blocker.Arrow]);
        return new(gone.Count(static isGone => !isGone), order.Length, Looks: 0);
    }

    /// <summary>Plays until all arrows are gone.</summary>
    public Playthrough Play(Puzzle puzzle, SeededRandom random)
    {
        var lines = puzzle.Lines;
        var live = Enumerable.Range(0, lines.Length).ToList();
        var gone = new bool[lines.Length];
        // Whether each arrow has left or bumped. Blocks count each one once.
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

        // Whether the arrow could be free, as far as the player knows from earlier bumps.
        bool MayBeFree(int arrow)
        {
            looks++;
            var hitBlock = hasMoved[arrow] && lines[arrow].Waits > moved;
            var hitArrow = knownBlocker[arrow] is { } known && !gone[known];
            return !hitBlock && !hitArrow;
        }

        // Blocks are never overlooked.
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

/// <summary>The result of a simulated game.</summary>
/// <param name="Mistakes">The number of arrows that bumped, each counted once.</param>
/// <param name="Looks">How often the player looked at an arrow.</param>
readonly record struct Playthrough(int Mistakes, int Arrows, int Looks)
{
    const double SecondsForTap = 0.6, SecondsForLook = 0.25;

    public double Seconds => SecondsForTap * (Arrows + Mistakes) + SecondsForLook * Looks;
}
