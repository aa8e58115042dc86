using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>Logs how many handlers the game's timer still has after the level, which reveals those that were never removed.</summary>
public sealed class ClearTimerServicesElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => ServiceLocator.GameTimer.LogListenersCount();
}
