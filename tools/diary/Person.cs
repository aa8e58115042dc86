using Driver;
using Start;

namespace Diary;

/// <summary>A type of new player.</summary>
/// <param name="Name">A description of how they play.</param>
/// <param name="Sight">
/// How many cells ahead of an arrow they look before they tap it. Doubles each time that they lose the level.
/// </param>
/// <param name="Slips">The chance to tap an arrow that seems blocked.</param>
/// <param name="ThoughtSeconds">The seconds that they take for each tap.</param>
/// <param name="WatchesVideos">Whether they watch videos for a reward. If so, they see fewer other advertisements.</param>
/// <param name="Evenings">The days on which they play, counted from 0.</param>
sealed record Person(string Name, int Sight, double Slips, float ThoughtSeconds, bool WatchesVideos, int[] Evenings)
{
    public static readonly Person[] All =
    [
        new("looks", Sight: int.MaxValue, Slips: 0.03, ThoughtSeconds: 1.6f, WatchesVideos: true, [0, 1, 2, 3, 4, 5, 6]),
        new("hurries", Sight: 2, Slips: 0.05, ThoughtSeconds: 0.7f, WatchesVideos: false, [0, 1, 2, 3, 4, 5, 6]),
        new("comes-now-and-then", Sight: 6, Slips: 0.05, ThoughtSeconds: 1.6f, WatchesVideos: true, [0, 3, 6]),
    ];

    /// <summary>Returns how many cells ahead they look after losing the same level this often.</summary>
    public int SightAfter(int losses) => (int)Math.Min(int.MaxValue, (long)Sight << losses);

    public SimulatedPlayer Begin(GameDriver game, Random random) => new(game, random)
    {
        Clumsiness = Slips, Restlessness = 0.002, Sight = Sight, Sense = 0.9, IsThrifty = true, AvoidsVideos = !WatchesVideos, MomentSeconds = ThoughtSeconds,
    };
}
