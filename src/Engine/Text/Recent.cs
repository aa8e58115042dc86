namespace Engine.Text;

/// <summary>Keeps what was asked for lately and lets go of the rest, so that it never grows beyond a bound.</summary>
sealed class Recent<TKey, TValue>(int most) where TKey : notnull
{
    Dictionary<TKey, TValue> _new = [], _old = [];

    public TValue Get(TKey key, Func<TKey, TValue> make)
    {
        if (_new.TryGetValue(key, out var value))
            return value;
        if (!_old.TryGetValue(key, out value))
            value = make(key);
        // What nobody asked for while half of the places were filled anew is gone.
        if (_new.Count >= most / 2)
        {
            (_old, _new) = (_new, _old);
            _new.Clear();
        }
        _new[key] = value;
        return value;
    }
}
