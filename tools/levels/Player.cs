using Common;

namespace LevelMaker;

/// <summary>A simulated player. He taps arrows that seem free to him, and remembers what a bumped one waits for.</summary>
/// <param name="sight">How many cells he looks ahead of a head.</param>
/// <param name="slips">The chance to overlook a blocker, for each cell that it is away.</param>
/// <param name="staysNear">He goes on near the last arrow, not just anywhere.</param>
sealed class Player(int sight, double slips = 0, bool staysNear = false)
{
    /// <summary>Taps wherever the next cell is empty.</summary>
    public static readonly Player Hasty = new(sight: 1);

    public static readonly Player Attentive = new(sight: 4);

    /// <summary>Follows each line to its end.</summary>
    public static readonly Player Careful = new(sight: int.MaxValue, slips: 0.03, staysNear: true);

    /// <summary>How far he jumps at random when he stays near, in cells squared.</summary>
    const int Straying = 8;

    /// <summary>Plays until the board is empty.</summary>
    public Playthrough Play(Puzzle puzzle, SeededRandom random)
    {
        var lines = puzzle.Lines;
        var live = Enumerable.Range(0, lines.Length).ToList();
        var gone = new bool[lines.Length];
        var knownBlocker = new int?[lines.Length];
        // An arrow has moved when it has left or bumped: that is what counts for blocks.
        var (moved, mistakes, looks, last) = (0, 0, 0, -1);
        while (live.Count > 0)
        {
            Sort(live, puzzle, last, random);
            var next = live.FindIndex(SeemsFree);
            last = next < 0 ? throw new ArgumentException("It can't be solved", nameof(puzzle)) : live[next];
            var isFirstTap = knownBlocker[last] == null;
            if (isFirstTap)
                moved++;
            if (NextBlocker(last) is { } blocker)
            {
                if (isFirstTap)
                    mistakes++;
                knownBlocker[last] = blocker.Arrow;
                continue;
            }
            gone[last] = true;
            live.RemoveAt(next);
        }
        return new(mistakes, lines.Length, looks);

        bool SeemsFree(int arrow)
        {
            looks++;
            // A block can't be overlooked.
            if (lines[arrow].Waits > moved || knownBlocker[arrow] is { } known && !gone[known])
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
