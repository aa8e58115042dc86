namespace Kesh.Services;

/// <summary>Receives the log lines of a shared library.</summary>
public interface ILogger
{
    void Log(string message);
    void LogError(string message);
}

/// <summary>
/// The log for the game's diagnostic lines, each of which belongs to a category, and for errors, which don't. The game only writes
/// errors so far.
/// </summary>
public sealed class DebugLogService(IDebugLogLogic logic) : IService
{
    /// <summary>The logger of each category. They are all alike, as they only write errors, which have no category.</summary>
    readonly Dictionary<DebugLogType, ILogger> _loggers = [];

    IDebugLogLogic _logic = logic;

    /// <summary>Replaces the target of all lines. The new one has its own mask.</summary>
    public void SetDebugLogic(IDebugLogLogic logic) => _logic = logic;

    public void SetMask(DebugLogType type) => _logic.SetMask(type);
    public void Log(string message, DebugLogType type) => _logic.Log(message, type);
    public void Log(Func<string> message, DebugLogType type) => _logic.Log(message, type);
    public void LogError(string message) => _logic.LogError(message);

    /// <summary>Returns the logger of this category. It writes errors and drops all other lines.</summary>
    public ILogger GetLogger(DebugLogType type)
    {
        if (!_loggers.TryGetValue(type, out var logger))
            _loggers[type] = logger = new InnerLogger(this);
        return logger;
    }

    /// <summary>Forwards errors to the service, without keeping it alive.</summary>
    sealed class InnerLogger(DebugLogService service) : ILogger
    {
        readonly WeakReference<DebugLogService> _service = new(service);

        // The libraries describe each of their steps. Only their errors are logged.
        public void Log(string message) { }

        public void LogError(string message)
        {
            if (_service.TryGetTarget(out var service))
                service.LogError(message);
        }
    }
}
