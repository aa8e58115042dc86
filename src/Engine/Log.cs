namespace Engine;

public enum LogLevel { Information, Warning, Error }

/// <summary>
/// Writes the game's log, one line per entry, to the standard error output, and raises an event for each entry. If the output can't be
/// written to, as when its terminal was closed, the event is still raised.
/// </summary>
public static class Log
{
    static readonly Lock Gate = new();

    /// <summary>Entries below this level are dropped.</summary>
    public static LogLevel Lowest { get; set; }

    /// <summary>Raised for every entry that passes the filter, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Information, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Logs a caught exception together with the place where it was caught.</summary>
    public static void Error(Exception error, string place) => Write(LogLevel.Error, $"{place}: {error}");

    static void Write(LogLevel level, string text)
    {
        if (level < Lowest)
            return;
        try
        {
            lock (Gate)
                Console.Error.WriteLine(text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
        Written?.Invoke(level, text);
    }
}
