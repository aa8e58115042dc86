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
    public static Playthrough TapBlindly(Puzzle puzzle, Random random)
    {
        var order = Enumerable.Range(0, puzzle.Lines.Length).ToArray();
        random.ShuffleFromEnd(order);
        var gone = new bool[order.Length];
        foreach (var (moved, arrow) in order.Index())
        {
            var line = puzzle.Lines[arrow];
            gone[arrow] = !IsBehindBlock(line, moved) && Array.TrueForAll(line.Blockers, blocker => gone[blocker.Arrow]);
        }
        return new(gone.Count(static isGone => !isGone), order.Length, Looks: 0);
    }

    /// <summary>Plays until all arrows are gone.</summary>
    public Playthrough Play(Puzzle puzzle, Random random)
    {
        var lines = puzzle.Lines;
        var live = Enumerable.Range(0, lines.Length).ToList();
        var (gone, hasBumped) = (new bool[lines.Length], new bool[lines.Length]);
        // The arrow that each arrow bumped into at its last tap.
        var knownBlocker = new int?[lines.Length];
        var moved = 0;
        var mistakes = 0;
        var looks = 0;
        var last = -1;
        while (live.Count > 0)
        {
            Sort(live, puzzle, last, random);
            var isWhim = whims > 0 && random.NextDouble() < whims;
            var next = live.FindIndex(arrow => !IsKnownToBeBlocked(arrow) && (isWhim || SeemsFree(arrow)));
            if (next < 0)
                throw new ArgumentException("It can't be solved", nameof(puzzle));
            looks += next + 1;
            last = live[next];

            knownBlocker[last] = NextBlocker(last)?.Arrow;
            var isFree = knownBlocker[last] is null && !IsBehindBlock(lines[last], moved);
            var isFirstTap = !hasBumped[last];
            if (isFirstTap)
                moved++;
            if (isFree)
            {
                gone[last] = true;
                live.RemoveAt(next);
            }
            else if (isFirstTap)
            {
                hasBumped[last] = true;
                mistakes++;
            }
        }
        return new(mistakes, lines.Length, looks);

        // The player learns from a bump what blocks an arrow, and doesn't tap the arrow again before that is gone. Only a tap
        // without looking can bump into a block.
        bool IsKnownToBeBlocked(int arrow)
        {
            var isBlockKnown = hasBumped[arrow] && IsBehindBlock(lines[arrow], moved);
            var isBlockerKnown = knownBlocker[arrow] is { } blocker && !gone[blocker];
            return isBlockKnown || isBlockerKnown;
        }

        bool SeemsFree(int arrow)
        {
            // A player who looks never overlooks a block.
            if (IsBehindBlock(lines[arrow], moved))
                return false;
            return NextBlocker(arrow) is not { } next || next.Distance > sight || Overlooks(next.Distance, random);
        }

        Puzzle.Blocker? NextBlocker(int arrow)
        {
            foreach (var blocker in lines[arrow].Blockers)
                if (!gone[blocker.Arrow])
                    return blocker;
            return null;
        }
    }

    /// <summary>Returns whether a block is still in an arrow's way. Blocks disappear after a number of moves.</summary>
    /// <param name="moved">The number of arrows that have left or bumped. An arrow that bumps several times counts once.</param>
    static bool IsBehindBlock(Puzzle.Line line, int moved) => line.Waits > moved;

    bool Overlooks(int distance, Random random) => slips > 0 && random.NextDouble() < 1 - Math.Pow(1 - slips, distance - 1);

    void Sort(List<int> live, Puzzle puzzle, int last, Random random)
    {
        random.ShuffleFromEnd(live);
        if (!staysNear || last < 0)
            return;
        int[] nearestFirst = [.. live.OrderBy(arrow => puzzle.DistanceSquared(last, arrow) + random.NextDouble() * Straying)];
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
