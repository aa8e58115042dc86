using System.Collections;
using Engine;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>A persistent list of records, stored as JSON. Each change made through this class is stored at once.</summary>
public sealed class PlayerPrefsSerializableList<T>(string key, PlayerPrefTags info = default)
    : PlayerPrefsValue<List<T>>(key, [], info), IList<T>
{
    public int Count => RealtimeValue.Count;
    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => RealtimeValue[index];
        set
        {
            RealtimeValue[index] = value;
            ElementChanged();
        }
    }

    /// <summary>Stores the list and raises the change event. Call this after changing an element in place.</summary>
    public void ElementChanged() => SaveChange();

    public void Add(T item)
    {
        RealtimeValue.Add(item);
        ElementChanged();
    }

    public void Insert(int index, T item)
    {
        RealtimeValue.Insert(index, item);
        ElementChanged();
    }

    public bool Remove(T item)
    {
        var removed = RealtimeValue.Remove(item);
        ElementChanged();
        return removed;
    }

    public void RemoveAt(int index)
    {
        RealtimeValue.RemoveAt(index);
        ElementChanged();
    }

    public void Clear()
    {
        RealtimeValue.Clear();
        ElementChanged();
    }

    public void Sort()
    {
        RealtimeValue.Sort();
        ElementChanged();
    }

    public int IndexOf(T item) => RealtimeValue.IndexOf(item);
    public int FindIndex(Predicate<T> match) => RealtimeValue.FindIndex(match);
    public bool Contains(T item) => RealtimeValue.Contains(item);
    public void CopyTo(T[] array, int arrayIndex) => RealtimeValue.CopyTo(array, arrayIndex);

    public List<T>.Enumerator GetEnumerator() => RealtimeValue.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override void Refresh()
    {
        var stored = Json.Read<List<T>>(PlayerPrefsCollection.GetString(Key, "")) ?? [];
        if (stored.Exists(static item => item is null))
            throw new InvalidDataException("An element is missing");
        RealtimeValue = stored;
    }

    protected override void SaveToStorage(List<T> value) => PlayerPrefsCollection.SetString(Key, Json.Write(value));
}
