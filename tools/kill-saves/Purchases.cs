using System.Diagnostics;

namespace KillSaves;

/// <summary>Kills a game during purchases, starts it again, and compares the player's gold with the payments.</summary>
static class Purchases
{
    const int ParallelGames = 4;

    /// <summary>The longest time before a kill, in seconds. It is longer than a purchase takes.</summary>
    const double MaxSeconds = 0.4;

    /// <summary>Kills games at random moments. Returns true if no purchase was lost or given twice.</summary>
    public static bool KillAtRandom(int times)
    {
        var games = new Task<Count>[ParallelGames];
        for (var i = 0; i < ParallelGames; i++)
        {
            var share = times / ParallelGames + (i < times % ParallelGames ? 1 : 0);
            games[i] = Task.Run(() => Kill(Enumerable.Repeat<int?>(null, share)));
        }
        return Report("kills at random moments", Task.WhenAll(games).Result);
    }

    /// <summary>
    /// Kills a game at each moment of a purchase, one after another: before and after each frame and each step of a write.
    /// Returns true if no purchase was lost or given twice.
    /// </summary>
    public static bool EndAtEachMoment() => Report("ends, one at each moment", Kill(Enumerable.Range(0, int.MaxValue).Select(moment => (int?)moment)));

    /// <summary>
    /// Kills one game after another, each at its moment, or at a random time if that is null. Ends early when a purchase is
    /// complete before its moment, as all moments of a purchase have been tried then.
    /// </summary>
    static Count Kill(IEnumerable<int?> moments)
    {
        var folder = Directory.CreateTempSubdirectory("kill-purchases-").FullName;
        var count = new Count();
        foreach (var moment in moments)
        {
            using var game = Start(folder, moment);
            count = count.With(game.StandardOutput.ReadLine()!);
            if (moment == null)
            {
                Thread.Sleep(TimeSpan.FromSeconds(Random.Shared.NextDouble() * MaxSeconds));
                game.Kill();
            }
            // The game prints another line when the purchase is complete. If it reaches its moment before, it kills itself, and its
            // output ends.
            var isComplete = moment != null && game.StandardOutput.ReadLine() != null;
            if (isComplete)
                game.Kill();
            game.WaitForExit();
            if (isComplete)
                break;
        }
        using (var last = Start(folder, lastMoment: null))
        {
            count = count.With(last.StandardOutput.ReadLine()!);
            last.Kill();
            last.WaitForExit();
        }
        Directory.Delete(folder, recursive: true);
        return count;
    }

    static Process Start(string folder, int? lastMoment) =>
        Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["buy", folder, $"{lastMoment ?? int.MaxValue}"]) { RedirectStandardOutput = true })!;

    static bool Report(string what, params Count[] counts)
    {
        // The last start is left out, as it only shows what the kill before it has left.
        var starts = counts.Sum(static count => count.Starts - 1);
        var paid = counts.Sum(static count => count.Paid);
        var faults = counts.Sum(static count => count.Faults);
        Console.WriteLine($"{starts} {what}: {paid} purchases paid, {faults} times something else was there after the next start");
        return faults == 0;
    }

    readonly record struct Count(int Starts, int Paid, int Faults)
    {
        /// <param name="found">The player's gold and the number of payments, as printed by <see cref="Buyer"/>.</param>
        public Count With(string found)
        {
            var numbers = Array.ConvertAll(found.Split(' '), int.Parse);
            return new(Starts + 1, numbers[1], Faults + (numbers[0] == numbers[1] * Buyer.GoldInPack ? 0 : 1));
        }
    }
}
