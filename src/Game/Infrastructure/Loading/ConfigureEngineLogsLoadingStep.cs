using Engine;

namespace Infrastructure.Loading;

/// <summary>Limits the log to errors, unless the developers' menu is enabled.</summary>
public sealed class ConfigureEngineLogsLoadingStep : ILoadingGameStep
{
    public Task Execute()
    {
        Log.Lowest = App.Current.Platform.IsForDevelopers ? LogLevel.Information : LogLevel.Error;
        return Task.CompletedTask;
    }
}
