using Engine;

namespace Kesh.Services;

/// <summary>Where the debug log's lines go.</summary>
public interface IDebugLogLogic
{
    void SetMask(DebugLogType mask);
    void Log(string message, DebugLogType type);
    void Log(Func<string> message, DebugLogType type);
    void LogError(string message);
}

/// <summary>To the engine's log: errors always, other lines when one of their categories is in the mask.</summary>
public sealed class DebugLogLogic(DebugLogType mask) : IDebugLogLogic
{
    DebugLogType _mask = mask;

    public void SetMask(DebugLogType mask) => _mask = mask;

    public void Log(string message, DebugLogType type)
    {
        if (IsOn(type))
            Engine.Log.Info(WithTime(message));
    }

    /// <summary>For lines that are costly to make: they are made only if they are written. They come without the time.</summary>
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
        return $"[{now:T}.{now.Millisecond}] {message}";
    }
}

/// <summary>Nowhere.</summary>
public sealed class DebugLogEmptyLogic : IDebugLogLogic
{
    public void SetMask(DebugLogType mask) { }
    public void Log(string message, DebugLogType type) { }
    public void Log(Func<string> message, DebugLogType type) { }
    public void LogError(string message) { }
}
