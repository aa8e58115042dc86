using Engine;

namespace Infrastructure.Loading;

/// <summary>From here on the log has errors only, unless developers read it.</summary>
public sealed class ConfigureEngineLogsLoadingStep : ILoadingGameStep
{
    public Task Execute()
    {
        Log.Lowest = App.Current.Platform.IsForDevelopers ? LogLevel.Information : LogLevel.Error;
        return Task.CompletedTask;
    }
}
