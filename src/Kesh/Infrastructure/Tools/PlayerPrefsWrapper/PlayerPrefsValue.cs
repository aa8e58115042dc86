using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>The tags of a persistent value, by which a filter selects the values to save or load.</summary>
public readonly struct PlayerPrefTags(params string[] tags)
{
    readonly string[]? _tags = tags;

    public IReadOnlyList<string> Tags => _tags ?? [];
}

/// <summary>A value that is kept in the store under a key.</summary>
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

    /// <summary>Reads the value from the store again, without raising an event.</summary>
    public abstract void Refresh();

    /// <summary>Writes the value to the store, even if it hasn't changed.</summary>
    public abstract void ForceSave();
}

/// <summary>
/// A persistent setting or counter. It is read from the store once, when it is created, and written at every change. Two objects
/// can have the same key, but neither notices changes made through the other.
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
            // A damaged entry must not prevent the game from starting.
            PlayerPrefsCollection.SetAside(key, error);
        }
    }

    /// <summary>Raised after a change was stored.</summary>
    public event Action<T>? OnChanged;

    /// <summary>
    /// The cached value, the same as <see cref="Value"/>. A list or dictionary can be changed in place;
    /// <see cref="PlayerPrefsBase.ForceSave"/> then stores it.
    /// </summary>
    public T RealtimeValue { get; protected set; }

    /// <summary>The current value. Setting a different one stores it and raises <see cref="OnChanged"/>.</summary>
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

    /// <summary>Calls the handler with the current value now, and with each new value.</summary>
    public void Track(Action<T> onNext)
    {
        OnChanged += onNext;
        onNext(RealtimeValue);
    }

    public void Untrack(Action<T> onNext) => OnChanged -= onNext;

    protected abstract void SaveToStorage(T value);

    protected virtual bool ShouldSave(T newValue) => !EqualityComparer<T>.Default.Equals(newValue, RealtimeValue);

    protected void ChangedInvoke() => OnChanged?.Invoke(RealtimeValue);

    /// <summary>Stores a value that was changed in place, and raises <see cref="OnChanged"/>.</summary>
    protected void SaveChange()
    {
        ForceSave();
        ChangedInvoke();
    }
}
