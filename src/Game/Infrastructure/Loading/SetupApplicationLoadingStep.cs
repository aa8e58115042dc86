using Infrastructure.JsonLevel;
using Look;

namespace Infrastructure.Loading;

/// <summary>Lets the first picture be dark or light, as the player wants it. The window keeps the pace by itself.</summary>
public sealed class SetupApplicationLoadingStep : ILoadingGameStep
{
    public Task Execute()
    {
        Theme.Set(SaveUtility.DarkTheme);
        return Task.CompletedTask;
    }
}
