using Engine;

namespace Kesh.Services.DebugTools;

/// <summary>The last lines of the engine's log.</summary>
public sealed class RecentLog : IDisposable
{
    const int MostLines = 200;

    readonly LinkedList<(LogLevel Level, string Text)> _lines = [];

    public RecentLog() => Log.Written += Note;

    /// <summary>The newest first. A copy, as other threads write too.</summary>
    public (LogLevel Level, string Text)[] Lines
    {
        get
        {
            lock (_lines)
                return [.. _lines];
        }
    }

    /// <summary>How many lines there have been.</summary>
    public int Count { get; private set; }

    public void Dispose() => Log.Written -= Note;

    void Note(LogLevel level, string text)
    {
        lock (_lines)
        {
            _lines.AddFirst((level, text));
            Count++;
            if (_lines.Count > MostLines)
                _lines.RemoveLast();
        }
    }
}
