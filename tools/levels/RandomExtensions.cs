namespace LevelMaker;

static class RandomExtensions
{
    public static double Between(this Random random, double from, double to) => from + (to - from) * random.NextDouble();

    public static T Pick<T>(this Random random, IReadOnlyList<T> items) => items[random.Next(items.Count)];
}
