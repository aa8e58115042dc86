using Engine;

namespace Kesh.Services.DebugTools;

/// <summary>Keeps the last lines of the engine's log.</summary>
public sealed class RecentLog : IDisposable
{
    const int MaxLines = 200;

    readonly LinkedList<(LogLevel Level, string Text)> _lines = [];

    public RecentLog() => Log.Written += Note;

    /// <summary>A copy of the lines, newest first. A copy, because other threads add lines.</summary>
    public (LogLevel Level, string Text)[] Lines
    {
        get
        {
            lock (_lines)
                return [.. _lines];
        }
    }

    /// <summary>The number of lines logged so far, including those no longer kept.</summary>
    public int Count { get; private set; }

    public void Dispose() => Log.Written -= Note;

    void Note(LogLevel level, string text)
    {
        lock (_lines)
        {
            _lines.AddFirst((level, text));
            Count++;
            if (_lines.Count > MaxLines)
                _lines.RemoveLast();
        }
    }
}
