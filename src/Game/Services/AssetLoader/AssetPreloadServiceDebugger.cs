using Engine;

namespace Services.AssetLoader;

/// <summary>Logs the downloads of levels. The logs of players have only those that fail.</summary>
public sealed class AssetPreloadServiceDebugger
{
    AssetPreloadService? _service;

    public void Init(AssetPreloadService service)
    {
        _service = service;
        service.OnStarted += LogStart;
        service.OnProgress += LogProgress;
        service.OnCompleted += LogCompletion;
        service.OnFailed += LogFailure;
    }

    public void DeInit()
    {
        _service?.OnStarted -= LogStart;
        _service?.OnProgress -= LogProgress;
        _service?.OnCompleted -= LogCompletion;
        _service?.OnFailed -= LogFailure;
    }

    static void LogStart(string group) => Log.Info($"The levels \"{group}\" are being downloaded");
    static void LogProgress(string group, float progress) => Log.Info($"The levels \"{group}\" are downloaded to {progress:P0}");
    static void LogCompletion(string group) => Log.Info($"The levels \"{group}\" are there");
    static void LogFailure(string group, string reason) => Log.Error($"The levels \"{group}\" can't be downloaded: {reason}");
}
