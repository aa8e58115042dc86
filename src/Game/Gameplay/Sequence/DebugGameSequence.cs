using Gameplay.Sequence.EndElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Restarts the level for a developer, at no cost.</summary>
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
