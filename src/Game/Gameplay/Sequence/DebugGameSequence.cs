using Gameplay.Sequence.EndElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>A developer begins the level anew: it costs nothing.</summary>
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
