using Engine;

namespace Driver;

/// <summary>Records the game's log until it is disposed.</summary>
public sealed class LogRecorder : IDisposable
{
    readonly LogLevel _lowest;
    readonly List<string> _lines = [];

    public LogRecorder(LogLevel lowest = LogLevel.Information)
    {
        _lowest = lowest;
        Log.Written += Note;
    }

    /// <summary>The lines recorded so far.</summary>
    public string[] Lines
    {
        get
        {
            lock (_lines)
                return [.. _lines];
        }
    }

    /// <summary>Returns the lines that are logged while the action runs.</summary>
    public static string[] LinesOf(Action action)
    {
        using var log = new LogRecorder();
        action();
        return log.Lines;
    }

    public void Dispose() => Log.Written -= Note;

    /// <summary>Records a line. Other threads can call this too.</summary>
    void Note(LogLevel level, string text)
    {
        if (level < _lowest)
            return;
        lock (_lines)
            _lines.Add(text);
    }
}
