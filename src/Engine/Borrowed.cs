namespace Engine;

/// <summary>
/// A pool of collections for short use on the main thread, to avoid allocations. A collection is empty when it is taken, and
/// returns to the pool when the loan is disposed; it must not be used after that.
/// </summary>
public static class Borrowed<TCollection, TItem> where TCollection : class, ICollection<TItem>, new()
{
    static readonly Stack<TCollection> Free = [];

    public static Loan Take(out TCollection collection)
    {
        collection = Free.TryPop(out var free) ? free : new();
        return new(collection);
    }

    public readonly struct Loan(TCollection collection) : IDisposable
    {
        readonly TCollection _collection = collection;

        public void Dispose()
        {
            // Returned twice, the collection would later be taken by two callers at once.
            if (Free.Contains(_collection))
                return;
            _collection.Clear();
            Free.Push(_collection);
        }
    }
}
