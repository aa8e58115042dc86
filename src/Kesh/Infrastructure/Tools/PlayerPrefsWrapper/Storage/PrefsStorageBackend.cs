using Engine;
using Engine.Saving;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

/// <summary>Keeps the values in the running game's store.</summary>
public sealed class PrefsStorageBackend : IPlayerPrefsBackend
{
    readonly KeyValueStore _store = App.Current.Store;

    /// <summary>The keys that were read, as each persistent value is when it is created.</summary>
    readonly HashSet<string> _knownKeys = [];

    bool _haveChanges;

    public int GetInt(string key, int defaultValue) => _store.GetInt(Record(key), defaultValue);
    public float GetFloat(string key, float defaultValue) => _store.GetFloat(Record(key), defaultValue);
    public string GetString(string key, string defaultValue) => _store.GetString(Record(key), defaultValue);

    public void SetInt(string key, int value)
    {
        _store.SetInt(key, value);
        _haveChanges = true;
    }

    public void SetFloat(string key, float value)
    {
        _store.SetFloat(key, value);
        _haveChanges = true;
    }

    public void SetString(string key, string value)
    {
        _store.SetString(key, value);
        _haveChanges = true;
    }

    public bool HasValue(string key) => _store.Has(key);

    public void DeleteValue(string key)
    {
        _store.Delete(key);
        _haveChanges = true;
    }

    /// <summary>Deletes all keys that were read through this backend. Other keys in the same store remain.</summary>
    public void DeleteAll()
    {
        foreach (var key in _knownKeys)
            _store.Delete(key);
        _store.Save();
    }

    public void SaveDataIfChanged()
    {
        if (!_haveChanges)
            return;
        _haveChanges = false;
        _store.Save();
    }

    /// <summary>Records the key as one of this backend, and returns it.</summary>
    string Record(string key)
    {
        _knownKeys.Add(key);
        return key;
    }
}
