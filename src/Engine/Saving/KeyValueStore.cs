using System.Collections.Concurrent;

namespace Engine.Saving;

/// <summary>
/// Stores integers, floats and strings by key from one run to the next. The values are kept in memory; a background task writes
/// them to the disk soon after a change.
/// </summary>
public sealed class KeyValueStore : IDisposable
{
    /// <summary>The name of the store with the player's progress.</summary>
    public const string ProgressName = "store";

    const float WriteDelaySeconds = 0.5f;
    const float RetryDelaySeconds = 5;

    readonly string _name;
    readonly SafeFile _file;
    readonly Dictionary<string, StoredValue> _values;
    readonly ConcurrentQueue<SaveError> _unreportedErrors = [];

    /// <summary>
    /// The <see cref="Time.RealNow"/> at which to write next; infinite if nothing has changed. The first write happens at once,
    /// changed or not, to find out that the disk can't be written to before the player has progress to lose.
    /// </summary>
    double _due;

    /// <summary>The newest values, until a background task takes them to write them.</summary>
    KeyValuePair<string, StoredValue>[]? _toWrite;

    /// <summary>Whether a write has failed and its repetition isn't scheduled yet.</summary>
    volatile bool _hasFailed;

    /// <exception cref="UnreadableException">The file can't be read now, but its content may be intact.</exception>
    public KeyValueStore(ISaveFolder folder, string name = ProgressName)
    {
        _name = name;
        _file = new(folder, name);
        _values = _file.Read(StoreFormat.Read) ?? [];
        if (_file.Error != null)
            _unreportedErrors.Enqueue(new(name, IsLost: true, _file.Error));
    }

    /// <summary>Whether the values can be obtained again, so that their loss only matters for the log.</summary>
    public bool IsCache { get; init; }

    /// <summary>Completes when the latest write has ended; the result is false if it failed.</summary>
    public Task<bool> Saved { get; private set; } = Task.FromResult(true);

    /// <summary>The reason why the last write failed; null if it succeeded.</summary>
    public SaveError? Failure { get; private set; }

    /// <summary>Returns the number stored under this key, or <paramref name="otherwise"/> if there is none.</summary>
    public int GetInt(string key, int otherwise = 0) =>
        _values.TryGetValue(key, out var value) && value.Kind == ValueKind.Int ? value.Bits : otherwise;

    /// <inheritdoc cref="GetInt"/>
    public float GetFloat(string key, float otherwise = 0) =>
        _values.TryGetValue(key, out var value) && value.Kind == ValueKind.Float ? BitConverter.Int32BitsToSingle(value.Bits) : otherwise;

    /// <summary>Returns the string stored under this key, or <paramref name="otherwise"/> if there is none.</summary>
    public string GetString(string key, string otherwise = "") =>
        _values.TryGetValue(key, out var value) && value.Kind == ValueKind.Text ? value.Text : otherwise;

    public void SetInt(string key, int value) => Set(key, new(ValueKind.Int, value));
    public void SetFloat(string key, float value) => Set(key, new(ValueKind.Float, BitConverter.SingleToInt32Bits(value)));
    public void SetString(string key, string value) => Set(key, new(ValueKind.Text, 0, value));

    public bool Has(string key) => _values.ContainsKey(key);

    public void Delete(string key)
    {
        if (_values.Remove(key))
            WriteWithin(WriteDelaySeconds);
    }

    public void DeleteAll()
    {
        _values.Clear();
        WriteWithin(WriteDelaySeconds);
    }

    /// <summary>Starts to write in the background if anything has changed or the last write has failed.</summary>
    public void Save()
    {
        if (double.IsPositiveInfinity(_due) && !_hasFailed)
            return;
        _due = double.PositiveInfinity;
        _hasFailed = false;
        _toWrite = [.. _values];
        Saved = Saved.ContinueWith(_ => WriteNewest(), TaskScheduler.Default);
    }

    /// <summary>Writes what has changed, and returns when it is on the disk or the write has failed.</summary>
    public void Dispose()
    {
        // If the write that is still running fails, Save repeats it.
        Saved.Wait();
        Save();
        Saved.Wait();
    }

    /// <summary>
    /// Returns the errors that the player should know of, each once. A failed write is left out if a later one has succeeded.
    /// </summary>
    public IEnumerable<SaveError> TakeErrors()
    {
        while (_unreportedErrors.TryDequeue(out var error))
            if (error.IsLost || error == Failure)
                yield return error;
    }

    /// <summary>Starts a write if one is due. Call this once a frame.</summary>
    public void SaveWhenDue()
    {
        if (_hasFailed)
        {
            _hasFailed = false;
            WriteWithin(RetryDelaySeconds);
        }
        if (Time.RealNow >= _due)
            Save();
    }

    void Set(string key, StoredValue value)
    {
        if (_values.TryGetValue(key, out var old) && old == value)
            return;
        _values[key] = value;
        WriteWithin(WriteDelaySeconds);
    }

    void WriteWithin(float seconds) => _due = Math.Min(_due, Time.RealNow + seconds);

    /// <summary>
    /// Writes the newest values. Runs on a background task, and does nothing if an earlier task has written them already.
    /// </summary>
    bool WriteNewest()
    {
        if (Interlocked.Exchange(ref _toWrite, null) is not { } values)
            return Failure == null;
        try
        {
            _file.Write(StoreFormat.Write(values));
            if (Failure != null)
                Log.Info("Progress is saved again");
            Failure = null;
        }
        catch (Exception error)
        {
            if (Failure == null)
            {
                Log.Error(error, "Progress can't be saved");
                _unreportedErrors.Enqueue(Failure = new(_name, IsLost: false, error));
            }
            _hasFailed = true;
        }
        return Failure == null;
    }
}

/// <summary>The reason why the values of a store can't be read or written.</summary>
/// <param name="Store">The store's name.</param>
/// <param name="IsLost">True if the values of earlier runs can't be read; false if those of this run can't be written.</param>
public sealed record SaveError(string Store, bool IsLost, Exception Reason);
