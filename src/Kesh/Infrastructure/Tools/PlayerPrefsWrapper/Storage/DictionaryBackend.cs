namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

/// <summary>
/// Keeps the values in memory, in its own dictionary or in the caller's. Returns the default for a value of another type, such as
/// a double instead of a float.
/// </summary>
public sealed class DictionaryBackend(Dictionary<string, object> storage) : IPlayerPrefsBackend
{
    readonly Dictionary<string, object> _storage = storage;

    public DictionaryBackend() : this([]) { }

    public Dictionary<string, object> GetData() => _storage;

    public int GetInt(string key, int defaultValue) => _storage.GetValueOrDefault(key) switch
    {
        int value => value,
        // Deserialised data may hold its integers in 64 bits.
        long value => unchecked((int)value),
        _ => defaultValue,
    };

    public float GetFloat(string key, float defaultValue) => _storage.GetValueOrDefault(key) as float? ?? defaultValue;
    public string GetString(string key, string defaultValue) => _storage.GetValueOrDefault(key) as string ?? defaultValue;

    public void SetInt(string key, int value) => _storage[key] = value;
    public void SetFloat(string key, float value) => _storage[key] = value;
    public void SetString(string key, string value) => _storage[key] = value;

    public bool HasValue(string key) => _storage.ContainsKey(key);
    public void DeleteValue(string key) => _storage.Remove(key);
    public void DeleteAll() => _storage.Clear();
    public void SaveDataIfChanged() { }
}
