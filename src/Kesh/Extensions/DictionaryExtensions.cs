namespace Kesh.Extensions;

public static class DictionaryExtensions
{
    /// <summary>Removes the key if its value is the same instance as <paramref name="expectedValue"/>.</summary>
    public static void RemoveAt<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey where, TValue expectedValue) where TValue : class
    {
        if (dict.TryGetValue(where, out var value) && ReferenceEquals(value, expectedValue))
            dict.Remove(where);
    }
}
