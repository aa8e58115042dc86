namespace Engine;

/// <summary>
/// Collections to use for a moment instead of making new ones: taken empty, given back when the loan is disposed of, and
/// not to be touched afterwards. For the main thread.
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
            // Given back twice, it would soon be lent to two at once.
            if (Free.Contains(_collection))
                return;
            _collection.Clear();
            Free.Push(_collection);
        }
    }
}
