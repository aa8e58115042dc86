using System.Numerics;
using System.Runtime.InteropServices;

namespace Kesh.Extensions;

/// <summary>
/// Extensions for lists, some of which take a random generator. The same seed must always give the same result, so the number,
/// order and ranges of the draws must not change.
/// </summary>
public static class ListExtensions
{
    const float MinWeight = 1e-6f;

    /// <summary>
    /// Returns a random element. For a null or empty list, returns the default value and draws no random number.
    /// </summary>
    public static T? RandomElement<T>(this IReadOnlyList<T>? list, Random random) =>
        list is null or [] ? default : list[random.Next(list.Count)];

    /// <summary>
    /// Returns a random element, with a probability in proportion to its weight. If all weights are 0, returns the first element.
    /// For a null or empty list, returns the default value and draws no random number.
    /// </summary>
    public static T? RandomElementByWeight<T>(this IReadOnlyList<T>? list, Random random, Func<T, float> weightFunc)
    {
        if (list is null or [])
            return default;
        var total = 0f;
        foreach (var element in list)
            total += weightFunc(element);
        var target = total * (float)random.NextDouble();

        var chosen = 0;
        // Each element has a range as long as its weight. The last range that doesn't begin beyond the target contains it.
        var rangeStart = 0f;
        for (var i = 0; i < list.Count; i++)
        {
            var weight = weightFunc(list[i]);
            if (MathF.Abs(weight) >= MinWeight)
            {
                if (rangeStart > target)
                    break;
                chosen = i;
            }
            rangeStart += weight;
        }
        return list[chosen];
    }

    public static void Shuffle<T>(this T[] list, Random random) => list.Shuffle(0, random);

    /// <summary>Shuffles the elements from <paramref name="startIdx"/> on.</summary>
    public static void Shuffle<T>(this T[] list, int startIdx, Random random)
    {
        for (var i = startIdx; i < list.Length; i++)
        {
            var other = random.Next(startIdx, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    /// <summary>
    /// Returns different random integers from <paramref name="from"/> up to, but not including, <paramref name="to"/>.
    /// </summary>
    public static List<int> RandomIndices(this Random random, int count, int from, int to) =>
        Draw(random, count, [.. Enumerable.Range(from, to - from)]);

    /// <summary>Returns elements from different positions of the array, in random order.</summary>
    public static List<int> RandomSet(this Random random, int count, int[] elements) => Draw(random, count, [.. elements]);

    /// <summary>
    /// Returns the sum, which wraps around on overflow instead of throwing an exception. Not an extension, as the compiler couldn't choose
    /// between that and .NET's own.
    /// </summary>
    public static int Sum(IEnumerable<int> collection)
    {
        var sum = 0;
        foreach (var number in collection)
            sum = unchecked(sum + number);
        return sum;
    }

    public static string ToValuesString(this IEnumerable<int>? collection, string? separator) =>
        string.Join(separator, collection ?? []);

    /// <summary>
    /// Moves all elements towards the beginning. The first ones are dropped, and the end is filled with the default value.
    /// </summary>
    public static void ShiftLeft<T>(this List<T> lst, int shifts) => ShiftLeft(CollectionsMarshal.AsSpan(lst), shifts);

    /// <inheritdoc cref="ShiftLeft{T}(List{T},int)"/>
    public static void ShiftLeft<T>(this T[] arr, int shifts) => ShiftLeft(arr.AsSpan(), shifts);

    /// <summary>
    /// Moves all elements towards the end. The last ones are dropped, and the beginning is filled with the default value.
    /// </summary>
    public static void ShiftRight<T>(this List<T> lst, int shifts) => ShiftRight(CollectionsMarshal.AsSpan(lst), shifts);

    /// <inheritdoc cref="ShiftRight{T}(List{T},int)"/>
    public static void ShiftRight<T>(this T[] arr, int shifts) => ShiftRight(arr.AsSpan(), shifts);

    /// <summary>Returns all pairs of an element with a later one.</summary>
    public static IEnumerable<(T First, T Second)> AsPairs<T>(this IReadOnlyList<T> list)
    {
        for (var i = 0; i < list.Count - 1; i++)
            for (var j = i + 1; j < list.Count; j++)
                yield return (list[i], list[j]);
    }

    /// <summary>
    /// Returns the best element, or null if there is none. <paramref name="betterFunc"/> decides whether its first argument is
    /// better than its second.
    /// </summary>
    public static T? BestElement<T>(this IEnumerable<T> source, Func<T, T, bool> betterFunc) where T : struct
    {
        T? best = null;
        foreach (var candidate in source)
            if (best is null || betterFunc(candidate, best.Value))
                best = candidate;
        return best;
    }

    /// <summary>Returns the first element with the greatest key; the default value if there are no elements.</summary>
    public static T? MaxElement<T>(this IEnumerable<T> source, Func<T, int> selector) => Max(source, selector);

    /// <inheritdoc cref="MaxElement{T}(IEnumerable{T},Func{T,int})"/>
    public static T? MaxElement<T>(this IEnumerable<T> source, Func<T, float> selector) => Max(source, selector);

    /// <summary>Returns all elements with the greatest key.</summary>
    public static IReadOnlyList<T> MaxElements<T>(this IEnumerable<T> source, Func<T, int> selector) => AllMax(source, selector, 0);

    /// <inheritdoc cref="MaxElements{T}(IEnumerable{T},Func{T,int})"/>
    public static IReadOnlyList<T> MaxElements<T>(this IEnumerable<T> source, Func<T, float> selector, float epsilon = 1e-6f) =>
        AllMax(source, selector, epsilon);

    static List<int> Draw(Random random, int count, int[] pool)
    {
        var drawn = new List<int>();
        for (var remaining = pool.Length; drawn.Count < count; remaining--)
        {
            var index = random.Next(remaining);
            drawn.Add(pool[index]);
            pool[index] = pool[remaining - 1];
        }
        return drawn;
    }

    static void ShiftLeft<T>(Span<T> elements, int shifts)
    {
        elements[shifts..].CopyTo(elements);
        elements[^shifts..].Clear();
    }

    static void ShiftRight<T>(Span<T> elements, int shifts)
    {
        elements[..^shifts].CopyTo(elements[shifts..]);
        elements[..shifts].Clear();
    }

    static T? Max<T, TKey>(IEnumerable<T> source, Func<T, TKey> selector) where TKey : struct, INumber<TKey>
    {
        T? best = default;
        TKey? bestKey = null;
        foreach (var element in source)
        {
            var key = selector(element);
            if (bestKey is null || key > bestKey.Value)
                (best, bestKey) = (element, key);
        }
        return best;
    }

    static List<T> AllMax<T, TKey>(IEnumerable<T> source, Func<T, TKey> selector, TKey epsilon) where TKey : struct, INumber<TKey>
    {
        var best = new List<T>();
        var greatest = TKey.Zero;
        foreach (var element in source)
        {
            var key = selector(element);
            if (best.Count > 0 && key < greatest - epsilon)
                continue;
            if (best.Count == 0 || key > greatest + epsilon)
            {
                best.Clear();
                greatest = key;
            }
            best.Add(element);
        }
        return best;
    }
}
