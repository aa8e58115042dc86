using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>Tags of a persistent value, by which a filter can choose when many are saved or loaded.</summary>
public readonly struct PlayerPrefTags(params string[] tags)
{
    readonly string[]? _tags = tags;

    public IReadOnlyList<string> Tags => _tags ?? [];
}

/// <summary>Something that is kept in the store under a key.</summary>
public abstract class PlayerPrefsBase
{
    protected PlayerPrefsBase(string key, PlayerPrefTags info)
    {
        Key = key;
        Info = info;
        PlayerPrefsCollection.RegisterPlayerPref(this);
    }

    public string Key { get; }
    public PlayerPrefTags Info { get; }

    /// <summary>Reads the store again, without raising an event.</summary>
    public abstract void Refresh();

    /// <summary>Writes the store, changed or not.</summary>
    public abstract void ForceSave();
}

/// <summary>
/// A setting or a counter that outlives the game: read from the store once, when it is made, and written at every change.
/// Two objects may stand for one key; neither hears of what is written through the other.
/// </summary>
public abstract class PlayerPrefsValue<T> : PlayerPrefsBase
{
    protected readonly T _defaultValue;

    protected PlayerPrefsValue(string key, T defaultValue, PlayerPrefTags info) : base(key, info)
    {
        RealtimeValue = _defaultValue = defaultValue;
        try
        {
            Refresh();
        }
        catch (Exception error)
        {
            // One damaged entry must not keep the game from starting.
            PlayerPrefsCollection.SetAside(key, error);
        }
    }

    /// <summary>Raised after a change was stored.</summary>
    public event Action<T>? OnChanged;

    /// <summary>What the value holds; a list or a dictionary may be changed in place and is stored by its owner's next save.</summary>
    public T RealtimeValue { get; protected set; }

    public T Value
    {
        get => RealtimeValue;
        set
        {
            if (value is null)
                throw new ArgumentNullException(nameof(value));
            if (!ShouldSave(value))
                return;
            SaveToStorage(value);
            RealtimeValue = value;
            ChangedInvoke();
        }
    }

    public override void ForceSave() => SaveToStorage(RealtimeValue);

    /// <summary>Tells the current value at once, and each new one.</summary>
    public void Track(Action<T> onNext)
    {
        OnChanged += onNext;
        onNext(RealtimeValue);
    }

    public void Untrack(Action<T> onNext) => OnChanged -= onNext;

    protected abstract void SaveToStorage(T value);

    protected virtual bool ShouldSave(T newValue) => !EqualityComparer<T>.Default.Equals(newValue, RealtimeValue);

    protected void ChangedInvoke() => OnChanged?.Invoke(RealtimeValue);

    /// <summary>Stores and announces what was changed in place.</summary>
    protected void SaveChange()
    {
        ForceSave();
        ChangedInvoke();
    }
}
