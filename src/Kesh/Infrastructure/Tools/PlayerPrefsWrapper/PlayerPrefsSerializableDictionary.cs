using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Engine;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>A persistent dictionary of records, stored as JSON. Each change made through this class is stored at once.</summary>
public sealed class PlayerPrefsSerializableDictionary<T>(string key, PlayerPrefTags info = default)
    : PlayerPrefsValue<Dictionary<string, T>>(key, [], info), IDictionary<string, T>
{
    public int Count => RealtimeValue.Count;
    public bool IsReadOnly => false;
    public ICollection<string> Keys => RealtimeValue.Keys;
    public ICollection<T> Values => RealtimeValue.Values;

    public T this[string key]
    {
        get => RealtimeValue[key];
        set
        {
            RealtimeValue[key] = value;
            ElementChanged();
        }
    }

    /// <summary>Stores the dictionary and raises the change event. Call this after changing a record in place.</summary>
    public void ElementChanged() => SaveChange();

    public void Add(string key, T value)
    {
        RealtimeValue.Add(key, value);
        ElementChanged();
    }

    public void Add(KeyValuePair<string, T> item) => Add(item.Key, item.Value);

    public bool Remove(string key)
    {
        var removed = RealtimeValue.Remove(key);
        ElementChanged();
        return removed;
    }

    public bool Remove(KeyValuePair<string, T> item)
    {
        var removed = Entries.Remove(item);
        ElementChanged();
        return removed;
    }

    public void Clear()
    {
        RealtimeValue.Clear();
        ElementChanged();
    }

    public T GetValue(string key, T defaultValue) => RealtimeValue.GetValueOrDefault(key, defaultValue);
    public bool TryGetValue(string key, [MaybeNullWhen(false)] out T value) => RealtimeValue.TryGetValue(key, out value);
    public bool ContainsKey(string key) => RealtimeValue.ContainsKey(key);
    public bool Contains(KeyValuePair<string, T> item) => Entries.Contains(item);
    public void CopyTo(KeyValuePair<string, T>[] array, int arrayIndex) => Entries.CopyTo(array, arrayIndex);

    public Dictionary<string, T>.Enumerator GetEnumerator() => RealtimeValue.GetEnumerator();
    IEnumerator<KeyValuePair<string, T>> IEnumerable<KeyValuePair<string, T>>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override void Refresh()
    {
        var stored = Json.Read<Dictionary<string, T>>(PlayerPrefsCollection.GetString(Key, "")) ?? [];
        if (stored.ContainsValue(default!) && default(T) is null)
            throw new InvalidDataException("A record is missing");
        RealtimeValue = stored;
    }

    protected override void SaveToStorage(Dictionary<string, T> value) => PlayerPrefsCollection.SetString(Key, Json.Write(value));

    ICollection<KeyValuePair<string, T>> Entries => RealtimeValue;
}
