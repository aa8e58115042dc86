using System.Runtime.CompilerServices;

namespace Engine;

public enum LogLevel { Information, Warning, Error }

/// <summary>
/// Writes the game's log, one line per entry, to the standard error output, and raises an event for each entry.
/// </summary>
public static class Log
{
    static readonly Lock Gate = new();

    /// <summary>Entries below this level are dropped.</summary>
    public static LogLevel Lowest { get; set; }

    /// <summary>Raised for every entry that passes the filter, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Information, text);

    /// <summary>
    /// Logs an interpolated string. It is only formatted if the entry passes the filter, so this
    /// is fast enough for code that runs often.
    /// </summary>
    public static void Info(ref InfoText text)
    {
        if (text.IsWanted)
            Info(text.ToString());
    }

    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Logs a caught exception together with the place where it was caught.</summary>
    public static void Error(Exception error, string place) => Write(LogLevel.Error, $"{place}: {error}");

    static void Write(LogLevel level, string text)
    {
        if (level < Lowest)
            return;
        lock (Gate)
            Console.Error.WriteLine(text);
        Written?.Invoke(level, text);
    }
}

/// <summary>The handler of interpolated strings for <see cref="Log.Info(ref InfoText)"/>.</summary>
[InterpolatedStringHandler]
public ref struct InfoText
{
    DefaultInterpolatedStringHandler _text;

    public InfoText(int literalLength, int valueCount, out bool isWanted)
    {
        IsWanted = isWanted = Log.Lowest <= LogLevel.Information;
        _text = isWanted ? new(literalLength, valueCount) : default;
    }

    internal bool IsWanted { get; }

    public void AppendLiteral(string text) => _text.AppendLiteral(text);
    public void AppendFormatted<T>(T value, string? format = null) => _text.AppendFormatted(value, format);

    public override string ToString() => _text.ToStringAndClear();
}
