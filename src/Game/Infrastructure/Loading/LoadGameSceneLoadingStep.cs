using Kesh.Infrastructure.Loading;
using Tools.Common;

namespace Infrastructure.Loading;

/// <summary>Replaces the loading scene with the game scene.</summary>
public sealed class LoadGameSceneLoadingStep(Action onLoadComplete) : ILoadingGameStep
{
    /// <summary>The durations of a fade and of the progress bar's movement to a new value, in seconds.</summary>
    const float FadeTime = 0.2f, EasingTime = 0.25f;

    // The completed task only moves the progress bar to 50 % before the scene is created. Without a task, it would stay at 0 %.
    public Task Execute() => SceneLoader.Load(Scenes.Game, [Task.CompletedTask], FadeTime, EasingTime, onLoadComplete);
}
