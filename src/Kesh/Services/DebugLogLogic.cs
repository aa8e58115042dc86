using Engine;

namespace Kesh.Services;

/// <summary>Writes the lines of the debug log.</summary>
public interface IDebugLogLogic
{
    void SetMask(DebugLogType mask);
    void Log(string message, DebugLogType type);
    void Log(Func<string> message, DebugLogType type);
    void LogError(string message);
}

/// <summary>Writes to the engine's log: errors always, and other lines if one of their categories is in the mask.</summary>
public sealed class DebugLogLogic(DebugLogType mask) : IDebugLogLogic
{
    DebugLogType _mask = mask;

    public void SetMask(DebugLogType mask) => _mask = mask;

    public void Log(string message, DebugLogType type)
    {
        if (IsOn(type))
            Engine.Log.Info(WithTime(message));
    }

    /// <summary>
    /// Writes a text that is expensive to create, such as a table, and creates it only if it is written. It is written as it is,
    /// without the time, which would shift its first line.
    /// </summary>
    public void Log(Func<string> message, DebugLogType type)
    {
        if (IsOn(type))
            Engine.Log.Info(message());
    }

    public void LogError(string message) => Engine.Log.Error(WithTime(message));

    bool IsOn(DebugLogType type) => (type & _mask) != DebugLogType.None;

    static string WithTime(string message)
    {
        var now = App.Now;
        // The milliseconds have no leading zeros: 7 ms after 13:02:03 is 13:02:03.7.
        return $"[{now:T}.{now.Millisecond}] {message}";
    }
}

/// <summary>Drops every line.</summary>
public sealed class DebugLogEmptyLogic : IDebugLogLogic
{
    public void SetMask(DebugLogType mask) { }
    public void Log(string message, DebugLogType type) { }
    public void Log(Func<string> message, DebugLogType type) { }
    public void LogError(string message) { }
}
