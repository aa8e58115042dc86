using Engine;

namespace Infrastructure.Loading;

/// <summary>Limits the log to errors, except in developer builds.</summary>
public sealed class ConfigureEngineLogsLoadingStep : ILoadingGameStep
{
    public Task Execute()
    {
        Log.Lowest = App.Current.Platform.IsForDevelopers ? LogLevel.Information : LogLevel.Error;
        return Task.CompletedTask;
    }
}
