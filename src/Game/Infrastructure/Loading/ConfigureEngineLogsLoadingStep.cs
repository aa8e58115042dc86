using Engine;

namespace Infrastructure.Loading;

/// <summary>From here on the log has errors only.</summary>
public sealed class ConfigureEngineLogsLoadingStep : ILoadingGameStep
{
    public Task Execute()
    {
        Log.Lowest = LogLevel.Error;
        return Task.CompletedTask;
    }
}
