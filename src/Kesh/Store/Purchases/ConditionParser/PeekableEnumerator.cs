using System.Collections;

namespace Kesh.Store.Purchases.ConditionParser;

/// <summary>
/// Enumerates a sequence and gives access to the next element. It ends at the first element that is the type's default value.
/// </summary>
public sealed class PeekableEnumerator<T> : IEnumerator<T>
{
    readonly IEnumerator<T> _source;

    public PeekableEnumerator(IEnumerable<T> source)
    {
        _source = source.GetEnumerator();
        ReadNext();
    }

    public T Current { get; private set; } = default!;

    /// <summary>The next element; the default value at the end.</summary>
    public T? Peek { get; private set; }

    /// <summary>Whether there is a next element; always true for value types.</summary>
    public bool CanPeek => Peek is not null;

    object? IEnumerator.Current => Current;

    public bool MoveNext()
    {
        Current = Peek!;
        if (EqualityComparer<T>.Default.Equals(Current, default))
            return false;
        ReadNext();
        return true;
    }

    public void Reset()
    {
        _source.Reset();
        ReadNext();
    }

    public void Dispose() => _source.Dispose();

    void ReadNext() => Peek = _source.MoveNext() ? _source.Current : default;
}
