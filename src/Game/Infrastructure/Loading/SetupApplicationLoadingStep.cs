using Engine;
using Infrastructure.JsonLevel;
using Look;

namespace Infrastructure.Loading;

/// <summary>Configures the engine, and sets the player's dark or light theme before the first frame.</summary>
public sealed class SetupApplicationLoadingStep : ILoadingGameStep
{
    /// <summary>The number of tweens to reserve memory for. Not even winning a large level runs more at once.</summary>
    const int DefaultTweens = 1000;

    public Task Execute()
    {
        App.Current.Tweens.Reserve(DefaultTweens);
        Theme.Set(SaveUtility.DarkTheme);
        return Task.CompletedTask;
    }
}
