using Engine;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

/// <summary>Connects all persistent values to the store, and lists them for operations on all of them.</summary>
public sealed class PlayerPrefsCollection
{
    /// <summary>
    /// The suffix of the key under which the text of an unreadable value is kept, as the value itself is reset.
    /// </summary>
    public const string AsideSuffix = ".Unreadable";

    /// <summary>The length of the list from which on collected values are removed.</summary>
    const int MinToSweep = 256;

    static readonly PerGame<PlayerPrefsCollection> Installed = new();

    readonly List<WeakReference<PlayerPrefsBase>> _allPrefs = [];

    /// <summary>The number of garbage collections when the list was last swept.</summary>
    int _collectionsAtLastSweep;

    PlayerPrefsCollection(IPlayerPrefsBackend backend) => Backend = backend;

    public static PlayerPrefsCollection Instance =>
        Installed.Value ?? throw new InvalidOperationException("PlayerPrefsCollection.Init comes before the first persistent value");

    public IPlayerPrefsBackend Backend { get; private set; }

    /// <summary>The number of listed values, including some that the garbage collector has already taken.</summary>
    public int Count => _allPrefs.Count;

    /// <summary>
    /// Starts a new list with this backend. Values created earlier use the backend too, but are no longer listed.
    /// </summary>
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
        // Many values are created for a single read, several in a frame. The list would grow forever if it kept those that the
        // garbage collector has taken.
        if (collection._allPrefs.Count >= MinToSweep && collection._collectionsAtLastSweep != GC.CollectionCount(0))
            collection.Sweep();
        collection._allPrefs.Add(new(playerPrefs));
    }

    public static void UnregisterPlayerPref(PlayerPrefsBase toRemove) =>
        Instance._allPrefs.RemoveAll(entry => !entry.TryGetTarget(out var pref) || pref == toRemove);

    /// <summary>Keeps an unreadable text under another key before its value overwrites it.</summary>
    public static void SetAside(string key, Exception error)
    {
        var asideKey = key + AsideSuffix;
        SetString(asideKey, GetString(key, ""));
        Log.Error($"The stored value \"{key}\" can't be read and begins anew; its text is kept as \"{asideKey}\". {error.Message}");
    }

    public void SaveDataIfChanged() => Backend.SaveDataIfChanged();

    /// <summary>Reads all values from the store again.</summary>
    public void RefreshAll()
    {
        foreach (var pref in GetAlive(null))
            pref.Refresh();
        Sweep();
    }

    /// <summary>Deletes the stored value. The object keeps its current one.</summary>
    public void DeletePrefValue(PlayerPrefsBase pref) => Backend.DeleteValue(pref.Key);

    public void DeleteAllPrefs() => Backend.DeleteAll();

    /// <summary>Writes all values that the filter accepts to the store.</summary>
    public void SaveAllPrefs(Predicate<PlayerPrefTags>? filter = null)
    {
        foreach (var pref in GetAlive(filter))
            pref.ForceSave();
    }

    /// <summary>Copies the values to another backend.</summary>
    public void SaveToBackend(IPlayerPrefsBackend backend, Predicate<PlayerPrefTags>? filter = null) =>
        RunWith(backend, () => SaveAllPrefs(filter));

    /// <summary>Reads the values from another backend, and stores them in this one.</summary>
    public void LoadFromBackend(IPlayerPrefsBackend backend, Predicate<PlayerPrefTags>? filter = null)
    {
        RunWith(backend, () =>
        {
            foreach (var pref in GetAlive(filter))
                pref.Refresh();
        });
        SaveAllPrefs(filter);
    }

    /// <summary>Runs the action while another backend is in use.</summary>
    void RunWith(IPlayerPrefsBackend backend, Action action)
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

    /// <summary>Returns the values that still exist and that the filter accepts.</summary>
    IEnumerable<PlayerPrefsBase> GetAlive(Predicate<PlayerPrefTags>? filter)
    {
        foreach (var entry in _allPrefs)
            if (entry.TryGetTarget(out var pref) && (filter is null || filter(pref.Info)))
                yield return pref;
    }

    /// <summary>Removes the values that the garbage collector has taken.</summary>
    void Sweep()
    {
        _collectionsAtLastSweep = GC.CollectionCount(0);
        _allPrefs.RemoveAll(static entry => !entry.TryGetTarget(out _));
    }
}
