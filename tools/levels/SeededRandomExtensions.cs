using Common;

namespace LevelMaker;

static class SeededRandomExtensions
{
    const int Steps = 1 << 24;

    /// <summary>Returns a random number from 0 to below 1.</summary>
    public static double NextShare(this SeededRandom random) => (double)random.Next(Steps) / Steps;

    public static double Between(this SeededRandom random, double from, double to) => from + (to - from) * random.NextShare();

    public static T Pick<T>(this SeededRandom random, IReadOnlyList<T> items) => items[random.Next(items.Count)];
}
