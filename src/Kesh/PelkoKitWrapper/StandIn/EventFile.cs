using Engine;

namespace PelkoKitWrapper.StandIn;

/// <summary>
/// Writes the reported events to a file beside the player's progress, as a line of JSON for each. A full file replaces the
/// previous one, so that there are never more than two.
/// </summary>
public sealed class EventFile
{
    const int MaxBytes = 1_000_000;

    readonly string _file = Path.Combine(App.Current.Platform.SaveFolder, "events.log");
    readonly string _previousFile = Path.Combine(App.Current.Platform.SaveFolder, "events.old.log");
    bool _hasFailed;

    /// <summary>Raised with each line that is written.</summary>
    public event Action<string>? Written;

    public void Write(string name, params ReadOnlySpan<(string Name, object? Value)> values)
    {
        var entry = new OrderedDictionary<string, object?> { { "time", App.Now }, { "event", name } };
        foreach (var (valueName, value) in values)
            entry.Add(valueName, value);
        var line = Json.Write(entry);
        Append(line);
        Written?.Invoke(line);
    }

    void Append(string line)
    {
        try
        {
            if (new FileInfo(_file) is { Exists: true, Length: > MaxBytes })
                File.Move(_file, _previousFile, overwrite: true);
            File.AppendAllText(_file, line + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!_hasFailed)
                Log.Warning($"Events can't be written: {error.Message}");
            _hasFailed = true;
        }
    }
}
