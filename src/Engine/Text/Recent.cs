namespace Engine.Text;

/// <summary>Caches the values that were requested most recently, up to a limited number.</summary>
sealed class Recent<TKey, TValue>(int max) where TKey : notnull
{
    Dictionary<TKey, TValue> _new = [], _old = [];

    public TValue Get(TKey key, Func<TKey, TValue> make)
    {
        if (_new.TryGetValue(key, out var value))
            return value;
        if (!_old.TryGetValue(key, out value))
            value = make(key);
        // Drops the values that weren't requested while the newer half of the cache was filled.
        if (_new.Count >= max / 2)
        {
            (_old, _new) = (_new, _old);
            _new.Clear();
        }
        _new[key] = value;
        return value;
    }
}
