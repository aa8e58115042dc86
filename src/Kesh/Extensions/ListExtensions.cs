using System.Numerics;
using System.Runtime.InteropServices;

namespace Kesh.Extensions;

/// <summary>
/// Helpers for lists, some with a random generator of the caller's. A seed must always give the same result, so the number,
/// order and ranges of the draws can't change.
/// </summary>
public static class ListExtensions
{
    const float LeastWeight = 1e-6f;

    /// <summary>None for a missing or empty list; no random number is drawn then.</summary>
    public static T? RandomElement<T>(this IReadOnlyList<T>? list, Random random) =>
        list is null or [] ? default : list[random.Next(list.Count)];

    /// <summary>
    /// The heavier, the likelier. What weighs nothing is never taken; if nothing weighs anything, it is the first.
    /// None for a missing or empty list; no random number is drawn then.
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
        var running = 0f;
        for (var i = 0; i < list.Count; i++)
        {
            var weight = weightFunc(list[i]);
            if (MathF.Abs(weight) >= LeastWeight)
            {
                if (running > target)
                    break;
                chosen = i;
            }
            running += weight;
        }
        return list[chosen];
    }

    public static void Shuffle<T>(this T[] list, Random random) => list.Shuffle(0, random);

    /// <summary>Leaves what stands before <paramref name="startIdx"/> in its place.</summary>
    public static void Shuffle<T>(this T[] list, int startIdx, Random random)
    {
        for (var i = startIdx; i < list.Length; i++)
        {
            var other = random.Next(startIdx, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    /// <summary>Different whole numbers from <paramref name="from"/> to below <paramref name="to"/>, in random order.</summary>
    public static List<int> RandomIndices(this Random random, int count, int from, int to) =>
        Draw(random, count, [.. Enumerable.Range(from, to - from)]);

    /// <summary>Elements from different places of the array, in random order.</summary>
    public static List<int> RandomSet(this Random random, int count, int[] elements) => Draw(random, count, [.. elements]);

    /// <summary>Overflows without an error.</summary>
    public static int Sum(this IEnumerable<int> collection)
    {
        var sum = 0;
        foreach (var number in collection)
            sum = unchecked(sum + number);
        return sum;
    }

    public static string ToValuesString(this IEnumerable<int>? collection, string? separator) =>
        string.Join(separator, collection ?? []);

    /// <summary>Moves all towards the beginning; what falls out is lost, and the end becomes empty.</summary>
    public static void ShiftLeft<T>(this List<T> lst, int shifts) => ShiftLeft(CollectionsMarshal.AsSpan(lst), shifts);

    /// <inheritdoc cref="ShiftLeft{T}(List{T},int)"/>
    public static void ShiftLeft<T>(this T[] arr, int shifts) => ShiftLeft(arr.AsSpan(), shifts);

    /// <summary>Moves all towards the end; what falls out is lost, and the beginning becomes empty.</summary>
    public static void ShiftRight<T>(this List<T> lst, int shifts) => ShiftRight(CollectionsMarshal.AsSpan(lst), shifts);

    /// <inheritdoc cref="ShiftRight{T}(List{T},int)"/>
    public static void ShiftRight<T>(this T[] arr, int shifts) => ShiftRight(arr.AsSpan(), shifts);

    /// <summary>Every element with every later one.</summary>
    public static IEnumerable<(T First, T Second)> AsPairs<T>(this IReadOnlyList<T> list)
    {
        for (var i = 0; i < list.Count - 1; i++)
            for (var j = i + 1; j < list.Count; j++)
                yield return (list[i], list[j]);
    }

    /// <summary>The one that beats all before it; <paramref name="betterFunc"/> is asked with the candidate first.</summary>
    public static T? BestElement<T>(this IEnumerable<T> source, Func<T, T, bool> betterFunc) where T : struct
    {
        T? best = null;
        foreach (var candidate in source)
            if (best is null || betterFunc(candidate, best.Value))
                best = candidate;
        return best;
    }

    /// <summary>The first with the greatest key; none when there are no elements.</summary>
    public static T? MaxElement<T>(this IEnumerable<T> source, Func<T, int> selector) => Max(source, selector);

    /// <inheritdoc cref="MaxElement{T}(IEnumerable{T},Func{T,int})"/>
    public static T? MaxElement<T>(this IEnumerable<T> source, Func<T, float> selector) => Max(source, selector);

    /// <summary>All with the greatest key.</summary>
    public static IReadOnlyList<T> MaxElements<T>(this IEnumerable<T> source, Func<T, int> selector) => AllMax(source, selector, 0);

    /// <inheritdoc cref="MaxElements{T}(IEnumerable{T},Func{T,int})"/>
    public static IReadOnlyList<T> MaxElements<T>(this IEnumerable<T> source, Func<T, float> selector, float epsilon = 1e-6f) =>
        AllMax(source, selector, epsilon);

    static List<int> Draw(Random random, int count, int[] pool)
    {
        var drawn = new List<int>();
        for (var left = pool.Length; drawn.Count < count; left--)
        {
            var index = random.Next(left);
            drawn.Add(pool[index]);
            pool[index] = pool[left - 1];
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
