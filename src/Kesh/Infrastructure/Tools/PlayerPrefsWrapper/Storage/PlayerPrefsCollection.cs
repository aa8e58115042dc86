using Engine;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

/// <summary>
/// Through this all persistent values read and write the store. It also lists them, for what is done to all at once.
/// </summary>
public sealed class PlayerPrefsCollection
{
    /// <summary>Added to the key of a value that can't be read: its text is kept there, as the value itself starts over.</summary>
    public const string AsideSuffix = ".Unreadable";

    const int FewestToSweep = 256;

    static readonly PerGame<PlayerPrefsCollection> Installed = new();

    readonly List<WeakReference<PlayerPrefsBase>> _allPrefs = [];
    int _sweptAfterCollection;

    PlayerPrefsCollection(IPlayerPrefsBackend backend) => Backend = backend;

    public static PlayerPrefsCollection Instance =>
        Installed.Value ?? throw new InvalidOperationException("PlayerPrefsCollection.Init comes before the first persistent value");

    public IPlayerPrefsBackend Backend { get; private set; }

    /// <summary>How many values are listed, including some that are gone already.</summary>
    public int Count => _allPrefs.Count;

    /// <summary>Starts over with this backend. Values made earlier use it too, but are no longer listed.</summary>
    public static void Init(IPlayerPrefsBackend backend) => Installed.Value = new(backend);

    public static int GetInt(string key, int defaultValue) => Instance.Backend.GetInt(key, defaultValue);
    public static float GetFloat(string key, float defaultValue) => Instance.Backend.GetFloat(key, defaultValue);
    public static string GetString(string key, string defaultValue) => Instance.Backend.GetString(key, defaultValue);

    public static void SetInt(string key, int value) => Instance.Backend.SetInt(key, value);
    public static void SetFloat(string key, float value) => Instance.Backend.SetFloat(key, value);
    public static void SetString(string key, string value) => Instance.Backend.SetString(key, value);

    public static void RegisterPlayerPref(PlayerPrefsBase playerPrefs)
    {
        var collection = Instance;
        // Many values are made for a single read, several in a frame. The list would grow for ever if those that the
        // garbage collector has taken didn't leave it.
        if (collection._allPrefs.Count >= FewestToSweep && collection._sweptAfterCollection != GC.CollectionCount(0))
            collection.Sweep();
        collection._allPrefs.Add(new(playerPrefs));
    }

    public static void UnregisterPlayerPref(PlayerPrefsBase toRemove) =>
        Instance._allPrefs.RemoveAll(entry => !entry.TryGetTarget(out var pref) || pref == toRemove);

    /// <summary>Keeps a text that can't be read under another key, before its value overwrites it.</summary>
    public static void SetAside(string key, Exception error)
    {
        var asideKey = key + AsideSuffix;
        SetString(asideKey, GetString(key, ""));
        Log.Error($"The stored value \"{key}\" can't be read and begins anew; its text is kept as \"{asideKey}\". {error.Message}");
    }

    public void SaveDataIfChanged() => Backend.SaveDataIfChanged();

    /// <summary>All values read the store again.</summary>
    public void RefreshAll()
    {
        foreach (var pref in Living(null))
            pref.Refresh();
        Sweep();
    }

    /// <summary>Deletes what is stored; the value itself keeps what it holds.</summary>
    public void DeletePrefValue(PlayerPrefsBase pref) => Backend.DeleteValue(pref.Key);

    public void DeleteAllPrefs() => Backend.DeleteAll();

    /// <summary>All values that the filter accepts write what they hold.</summary>
    public void SaveAllPrefs(Predicate<PlayerPrefTags>? filter = null)
    {
        foreach (var pref in Living(filter))
            pref.ForceSave();
    }

    /// <summary>Copies the values into another backend.</summary>
    public void SaveToBackend(IPlayerPrefsBackend backend, Predicate<PlayerPrefTags>? filter = null) =>
        With(backend, () => SaveAllPrefs(filter));

    /// <summary>Takes the values over from another backend, and stores them.</summary>
    public void LoadFromBackend(IPlayerPrefsBackend backend, Predicate<PlayerPrefTags>? filter = null)
    {
        With(backend, () =>
        {
            foreach (var pref in Living(filter))
                pref.Refresh();
        });
        SaveAllPrefs(filter);
    }

    void With(IPlayerPrefsBackend backend, Action action)
    {
        var own = Backend;
        Backend = backend;
        try
        {
            action();
        }
        finally
        {
            Backend = own;
        }
    }

    IEnumerable<PlayerPrefsBase> Living(Predicate<PlayerPrefTags>? filter)
    {
        foreach (var entry in _allPrefs)
            if (entry.TryGetTarget(out var pref) && (filter is null || filter(pref.Info)))
                yield return pref;
    }

    void Sweep()
    {
        _sweptAfterCollection = GC.CollectionCount(0);
        _allPrefs.RemoveAll(static entry => !entry.TryGetTarget(out _));
    }
}
