using Gameplay.Sequence.EndElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Ends the level at no cost, and starts the one that a developer has chosen in their menu.</summary>
public sealed class DebugGameSequence : GameSequence
{
    public DebugGameSequence() => Elements.AddRange(
    [
        new ClearPopupsBeforeWinScreen(),
        new ClearTimerServicesElement(),
        new ComboDisposeElement(),
        new ReturnToPoolElement(),
        new FailedLevelAnalyticsElement(),
        new RestartElement(),
    ]);
}
