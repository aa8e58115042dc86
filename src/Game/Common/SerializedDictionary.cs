using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Common;

/// <summary>
/// A dictionary that is stored as two lists, one of its keys and one of its values. The game doesn't use it yet.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class SerializedDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull
{
    [JsonProperty] readonly List<TKey> _keyData = [];
    [JsonProperty] readonly List<TValue> _valueData = [];

    protected virtual void OnAfterDeserialize() { }

    protected virtual void OnBeforeSerialize() { }

    [OnSerializing]
    void FillLists(StreamingContext context)
    {
        _keyData.Clear();
        _valueData.Clear();
        foreach (var (key, value) in this)
        {
            _keyData.Add(key);
            _valueData.Add(value);
        }
        OnBeforeSerialize();
    }

    [OnDeserialized]
    void TakeFromLists(StreamingContext context)
    {
        Clear();
        foreach (var (key, value) in _keyData.Zip(_valueData))
            this[key] = value;
        OnAfterDeserialize();
    }
}
