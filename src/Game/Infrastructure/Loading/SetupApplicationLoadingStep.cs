using Engine;
using Infrastructure.JsonLevel;
using Look;

namespace Infrastructure.Loading;

/// <summary>Prepares the engine, and lets the first picture be dark or light, as the player wants it. The window keeps the pace by itself.</summary>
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
