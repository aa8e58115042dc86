using System.Collections.Concurrent;

namespace Engine.Saving;

/// <summary>
/// What the game remembers from one run to the next: whole numbers, floats and texts by key. It lives in memory; a worker
/// writes it to the disk soon after a change.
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
    readonly ConcurrentQueue<SaveError> _untold = [];

    /// <summary>
    /// When to write, in time that never stands still. The first write comes at once, changed or not: a disk that takes nothing is
    /// to be known before the player has something to lose.
    /// </summary>
    double _due;

    /// <summary>The newest values that no worker has taken yet.</summary>
    KeyValuePair<string, StoredValue>[]? _toWrite;

    volatile bool _hasFailed;

    /// <exception cref="UnreadableException">The values may be in order, but can't be read now.</exception>
    public KeyValueStore(ISaveFolder folder, string name = ProgressName)
    {
        _name = name;
        _file = new(folder, name);
        _values = _file.Read(StoreFormat.Read) ?? [];
        if (_file.Error != null)
            _untold.Enqueue(new(name, IsLost: true, _file.Error));
    }

    /// <summary>Ends when the disk has taken all that was written so far, or has refused it: then it is false.</summary>
    public Task<bool> Saved { get; private set; } = Task.FromResult(true);

    /// <summary>Why the last write has failed. None when it hasn't: then the disk has all that was written.</summary>
    public SaveError? Failure { get; private set; }

    /// <summary>The number under this key; the other one when there is none.</summary>
    public int GetInt(string key, int otherwise = 0) =>
        _values.TryGetValue(key, out var value) && value.Kind == ValueKind.Int ? value.Bits : otherwise;

    /// <inheritdoc cref="GetInt"/>
    public float GetFloat(string key, float otherwise = 0) =>
        _values.TryGetValue(key, out var value) && value.Kind == ValueKind.Float ? BitConverter.Int32BitsToSingle(value.Bits) : otherwise;

    /// <summary>The text under this key; the other one when there is none.</summary>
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

    /// <summary>Starts writing now, if anything has changed; the frame doesn't wait for the disk.</summary>
    public void Save()
    {
        if (double.IsPositiveInfinity(_due) && !_hasFailed)
            return;
        _due = double.PositiveInfinity;
        _hasFailed = false;
        _toWrite = [.. _values];
        Saved = Saved.ContinueWith(_ => WriteNewest(), TaskScheduler.Default);
    }

    /// <summary>Returns when the last change is on the disk, or can't be.</summary>
    public void Dispose()
    {
        Saved.Wait();
        Save();
        Saved.Wait();
    }

    /// <summary>What the player should know of. Each is given once, and not at all when the disk takes the values again.</summary>
    public IEnumerable<SaveError> TakeErrors()
    {
        while (_untold.TryDequeue(out var error))
            if (error.IsLost || error == Failure)
                yield return error;
    }

    /// <summary>Called once a frame.</summary>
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

    /// <summary>On a worker, one after the other. Where a newer call has taken the values already, nothing is left to do.</summary>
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
                _untold.Enqueue(Failure = new(_name, IsLost: false, error));
            }
            _hasFailed = true;
        }
        return Failure == null;
    }
}

/// <summary>Why a store's values are lost, or will be after this run.</summary>
/// <param name="Store">The store's name.</param>
/// <param name="IsLost">Those of earlier runs can't be read; else those of this run can't be written.</param>
public sealed record SaveError(string Store, bool IsLost, Exception Reason);
