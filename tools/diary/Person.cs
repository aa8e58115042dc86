using Driver;
using Start;

namespace Diary;

/// <summary>Somebody who begins with the game.</summary>
/// <param name="Name">How they play.</param>
/// <param name="Sight">How many cells ahead of an arrow they look before they tap it. Each time that a level is lost, they look twice as far.</param>
/// <param name="Slips">How often they tap one that seems blocked.</param>
/// <param name="ThoughtSeconds">What they take for each tap.</param>
/// <param name="WatchesVideos">For a reward. Those who do meet fewer advertisements.</param>
/// <param name="Evenings">The days on which they play.</param>
sealed record Person(string Name, int Sight, double Slips, float ThoughtSeconds, bool WatchesVideos, int[] Evenings)
{
    public static readonly Person[] All =
    [
        new("looks", Sight: int.MaxValue, Slips: 0.03, ThoughtSeconds: 1.6f, WatchesVideos: true, [0, 1, 2, 3, 4, 5, 6]),
        new("hurries", Sight: 2, Slips: 0.05, ThoughtSeconds: 0.7f, WatchesVideos: false, [0, 1, 2, 3, 4, 5, 6]),
        new("comes-now-and-then", Sight: 6, Slips: 0.05, ThoughtSeconds: 1.6f, WatchesVideos: true, [0, 3, 6]),
    ];

    public int SightAfter(int losses) => (int)Math.Min(int.MaxValue, (long)Sight << losses);

    public SimulatedPlayer Begin(GameDriver game, Random random) => new(game, random)
    {
        Clumsiness = Slips, Restlessness = 0.002, Sight = Sight, Sense = 0.9, IsThrifty = true, IsSparing = !WatchesVideos, MomentSeconds = ThoughtSeconds,
    };
}
