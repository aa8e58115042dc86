using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>Counts who still listens to the game's timer after the level.</summary>
public sealed class ClearTimerServicesElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => ServiceLocator.GameTimer.LogListenersCount();
}
