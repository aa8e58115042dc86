using Engine;
using Infrastructure.JsonLevel;
using Look;

namespace Infrastructure.Loading;

/// <summary>Prepares the engine, and makes the first picture dark or light, as the player has chosen.</summary>
public sealed class SetupApplicationLoadingStep : ILoadingGameStep
{
    /// <summary>No more than these run at once, even when a large board is won.</summary>
    const int UsualTweens = 1000;

    public Task Execute()
    {
        App.Current.Tweens.Reserve(UsualTweens);
        Theme.Set(SaveUtility.DarkTheme);
        return Task.CompletedTask;
    }
}
