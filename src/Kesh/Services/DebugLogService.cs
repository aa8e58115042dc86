namespace Kesh.Services;

/// <summary>Receives the log lines of a shared library.</summary>
public interface ILogger
{
    void Log(string message);
    void LogError(string message);
}

/// <summary>The log for errors, which are always written, and for diagnostic lines, which are filtered by their categories.</summary>
public sealed class DebugLogService(IDebugLogLogic logic) : IService
{
    readonly Dictionary<DebugLogType, ILogger> _loggers = [];

    IDebugLogLogic _logic = logic;

    /// <summary>Replaces the target of all lines. The new one has its own mask.</summary>
    public void SetDebugLogic(IDebugLogLogic logic) => _logic = logic;

    public void SetMask(DebugLogType type) => _logic.SetMask(type);
    public void Log(string message, DebugLogType type) => _logic.Log(message, type);
    public void Log(Func<string> message, DebugLogType type) => _logic.Log(message, type);
    public void LogError(string message) => _logic.LogError(message);

    /// <summary>Returns a logger to pass to a shared library. All its lines have this category.</summary>
    public ILogger GetLogger(DebugLogType type)
    {
        if (!_loggers.TryGetValue(type, out var logger))
            _loggers[type] = logger = new InnerLogger(this, type);
        return logger;
    }

    /// <summary>Passes lines on to the service, but doesn't keep it alive.</summary>
    sealed class InnerLogger(DebugLogService service, DebugLogType type) : ILogger
    {
        readonly WeakReference<DebugLogService> _service = new(service);

        public void Log(string message)
        {
            if (_service.TryGetTarget(out var service))
                service.Log(message, type);
        }

        public void LogError(string message)
        {
            if (_service.TryGetTarget(out var service))
                service.LogError(message);
        }
    }
}
