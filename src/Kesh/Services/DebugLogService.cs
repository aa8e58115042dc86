namespace Kesh.Services;

/// <summary>What a part of the shared libraries writes its lines to.</summary>
public interface ILogger
{
    void Log(string message);
    void LogError(string message);
}

/// <summary>The log of the game's own diagnostic lines, each of which belongs to a category.</summary>
public sealed class DebugLogService(IDebugLogLogic logic) : IService
{
    readonly Dictionary<DebugLogType, ILogger> _loggers = [];
    IDebugLogLogic _logic = logic;

    /// <summary>Sends the lines elsewhere. The new place has a mask of its own.</summary>
    public void SetDebugLogic(IDebugLogLogic logic) => _logic = logic;

    public void SetMask(DebugLogType type) => _logic.SetMask(type);
    public void Log(string message, DebugLogType type) => _logic.Log(message, type);
    public void Log(Func<string> message, DebugLogType type) => _logic.Log(message, type);
    public void LogError(string message) => _logic.LogError(message);

    /// <summary>The one logger of this category.</summary>
    public ILogger GetLogger(DebugLogType type)
    {
        if (!_loggers.TryGetValue(type, out var logger))
            _loggers[type] = logger = new InnerLogger(this);
        return logger;
    }

    /// <summary>Passes on errors only, and doesn't keep the service alive.</summary>
    sealed class InnerLogger(DebugLogService service) : ILogger
    {
        readonly WeakReference<DebugLogService> _service = new(service);

        public void Log(string message) { }

        public void LogError(string message)
        {
            if (_service.TryGetTarget(out var service))
                service.LogError(message);
        }
    }
}
