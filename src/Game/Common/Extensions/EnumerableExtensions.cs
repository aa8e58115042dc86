using Engine;

namespace Common.Extensions;

/// <summary>
/// Adds conversions and searches to all collections. Meant for new code; the game's own uses those of .NET. The methods without "this"
/// have the names and parameters of .NET's own extensions, so the compiler couldn't choose between the two.
/// </summary>
public static class EnumerableExtensions
{
    public static void AddRange<T>(this HashSet<T> hashSet, IEnumerable<T> range)
    {
        ArgumentNullException.ThrowIfNull(hashSet);
        hashSet.UnionWith(range);
    }

    public static void AddRange<T>(this Queue<T> queue, IEnumerable<T> enumerable)
    {
        foreach (var item in enumerable)
            queue.Enqueue(item);
    }

    public static void ForEach<T>(this IEnumerable<T> enumerable, Action<T> action)
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        ArgumentNullException.ThrowIfNull(action);
        foreach (var item in enumerable)
            action(item);
    }

    /// <summary>Returns the value of a key. If the key doesn't exist, adds it with a value from the factory.</summary>
    public static TValue GetOrAdd<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, Func<TValue> valueFactory)
    {
        ArgumentNullException.ThrowIfNull(dictionary);
        ArgumentNullException.ThrowIfNull(valueFactory);
        if (key is null)
            throw new ArgumentNullException(nameof(key));
        if (!dictionary.TryGetValue(key, out var value))
            dictionary.Add(key, value = valueFactory());
        return value;
    }

    /// <summary>Returns the index of the first match, or -1 if there is none.</summary>
    public static int IndexOf<T>(this IEnumerable<T> enumerable, Predicate<T> predicate)
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        ArgumentNullException.ThrowIfNull(predicate);
        var index = 0;
        foreach (var element in enumerable)
        {
            if (predicate(element))
                return index;
            index++;
        }
        return -1;
    }

    /// <inheritdoc cref="IndexOf{T}(IEnumerable{T},Predicate{T})"/>
    public static int IndexOf<T>(this IEnumerable<T> enumerable, T item) =>
        enumerable.IndexOf(element => EqualityComparer<T>.Default.Equals(item, element));

    /// <summary>Returns the sequence itself if it is already a list, otherwise a new list.</summary>
    public static List<T> SafeToList<T>(this IEnumerable<T> enumerable)
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        return enumerable as List<T> ?? [.. enumerable];
    }

    /// <inheritdoc cref="SafeToList{T}"/>
    public static IReadOnlyList<T> SafeToReadOnlyList<T>(this IEnumerable<T> enumerable)
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        return enumerable as IReadOnlyList<T> ?? [.. enumerable];
    }

    /// <summary>Creates a dictionary. Throws an <see cref="ArgumentException"/> if a key is repeated.</summary>
    public static Dictionary<TKey, TValue> ToDictionary<TKey, TValue>(IEnumerable<KeyValuePair<TKey, TValue>> enumerable)
        where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        return enumerable.ToDictionary(pair => pair.Key, pair => pair.Value);
    }

    /// <inheritdoc cref="ToDictionary{TKey,TValue}(IEnumerable{KeyValuePair{TKey,TValue}})"/>
    public static Dictionary<TKey, TValue> ToDictionary<TKey, TValue>(this IEnumerable<Tuple<TKey, TValue>> enumerable)
        where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        return enumerable.ToDictionary(pair => pair.Item1, pair => pair.Item2);
    }

    /// <inheritdoc cref="ToDictionary{TKey,TValue}(IEnumerable{KeyValuePair{TKey,TValue}})"/>
    public static Dictionary<TKey, TValue> ToDictionary<TKey, TValue>(IEnumerable<(TKey Key, TValue Value)> enumerable)
        where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        return enumerable.ToDictionary(pair => pair.Key, pair => pair.Value);
    }

    public static IEnumerable<T> ToEnumerable<T>(this T value)
    {
        yield return value;
    }

    /// <summary>
    /// Splits a sequence into arrays of this size; the last one may be shorter. The arguments are checked only when the first
    /// array is requested.
    /// </summary>
    public static IEnumerable<T[]> Chunk<T>(IEnumerable<T> source, int size)
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentOutOfRangeException.ThrowIfLessThan(size, 1);
        foreach (var chunk in Enumerable.Chunk(source, size))
            yield return chunk;
    }

    /// <summary>Copies the sequence to a pooled list, which returns to the pool when the loan is disposed.</summary>
    public static Borrowed<List<T>, T>.Loan ToPooledList<T>(this IEnumerable<T> enumerable, out List<T> list)
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        var loan = Borrowed<List<T>, T>.Take(out list);
        list.AddRange(enumerable);
        return loan;
    }

    /// <summary>Copies the sequence to a pooled set, which returns to the pool when the loan is disposed.</summary>
    public static Borrowed<HashSet<T>, T>.Loan ToPooledHashSet<T>(this IEnumerable<T> enumerable, out HashSet<T> set)
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        var loan = Borrowed<HashSet<T>, T>.Take(out set);
        set.AddRange(enumerable);
        return loan;
    }

    /// <summary>Copies the pairs to a pooled dictionary. If a key is repeated, its last value is used.</summary>
    public static Borrowed<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>>.Loan ToPooledDictionary<TKey, TValue>(
        this IEnumerable<KeyValuePair<TKey, TValue>> enumerable, out Dictionary<TKey, TValue> dictionary) where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        var loan = Borrowed<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>>.Take(out dictionary);
        foreach (var (key, value) in enumerable)
            dictionary[key] = value;
        return loan;
    }

    /// <inheritdoc cref="ToPooledDictionary{TKey,TValue}(IEnumerable{KeyValuePair{TKey,TValue}},out Dictionary{TKey,TValue})"/>
    public static Borrowed<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>>.Loan ToPooledDictionary<TKey, TValue>(
        this IEnumerable<Tuple<TKey, TValue>> enumerable, out Dictionary<TKey, TValue> dictionary) where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        return enumerable.Select(pair => KeyValuePair.Create(pair.Item1, pair.Item2)).ToPooledDictionary(out dictionary);
    }

    /// <inheritdoc cref="ToPooledDictionary{TKey,TValue}(IEnumerable{KeyValuePair{TKey,TValue}},out Dictionary{TKey,TValue})"/>
    public static Borrowed<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>>.Loan ToPooledDictionary<TKey, TValue>(
        this IEnumerable<(TKey Key, TValue Value)> enumerable, out Dictionary<TKey, TValue> dictionary) where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(enumerable);
        return enumerable.Select(pair => KeyValuePair.Create(pair.Key, pair.Value)).ToPooledDictionary(out dictionary);
    }
}
