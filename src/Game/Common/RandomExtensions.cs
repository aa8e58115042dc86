namespace Common;

public static class RandomExtensions
{
    /// <summary>
    /// Shuffles a list. A generator with the same seed always gives the same order, which differs from that of
    /// <see cref="Random.Shuffle{T}(T[])"/>.
    /// </summary>
    public static void ShuffleFromEnd<T>(this Random random, IList<T> items)
    {
        for (var i = items.Count - 1; i > 0; i--)
        {
            var j = random.Next(i + 1);
            (items[i], items[j]) = (items[j], items[i]);
        }
    }
}
