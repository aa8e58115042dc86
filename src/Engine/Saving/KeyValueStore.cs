namespace Engine.Saving;

/// <summary>
/// What the game remembers from one run to the next: whole numbers, floats and texts by key. It lives in memory; a worker
/// writes it to the disk soon after a change.
/// </summary>
public sealed class KeyValueStore : IDisposable
{
    const float WriteDelaySeconds = 0.5f;
    const float RetryDelaySeconds = 5;

    readonly SafeFile _file;
    readonly Dictionary<string, StoredValue> _values;

    /// <summary>When to write, in time that never stands still.</summary>
    double _due = double.PositiveInfinity;

    /// <summary>The newest values that no worker has taken yet.</summary>
    KeyValuePair<string, StoredValue>[]? _toWrite;

    volatile bool _hasFailed;
    bool _isFailing;
    Exception? _untold;

    public KeyValueStore(ISaveFolder folder, string name = "store")
    {
        _file = new(folder, name);
        _values = _file.Read(StoreFormat.Read) ?? [];
        _isFailing = folder.Error != null;
        _untold = folder.Error ?? _file.Error;
    }

    /// <summary>Ends when the disk has taken all that was written so far, or has refused it: then it is false.</summary>
    public Task<bool> Saved { get; private set; } = Task.FromResult(true);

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

    /// <summary>Why earlier progress is gone, or what is played now will be. It is given once, to whoever tells the player.</summary>
    public Exception? TakeError() => Interlocked.Exchange(ref _untold, null);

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
            return !_isFailing;
        try
        {
            _file.Write(StoreFormat.Write(values));
            if (_isFailing)
                Log.Info("Progress is saved again");
            _isFailing = false;
        }
        catch (Exception error)
        {
            if (!_isFailing)
            {
                Log.Error(error, "Progress can't be saved");
                _untold = error;
            }
            _isFailing = true;
            _hasFailed = true;
        }
        return !_isFailing;
    }
}
