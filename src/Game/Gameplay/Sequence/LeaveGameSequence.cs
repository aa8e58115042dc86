using Gameplay.Sequence.EndElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Leads home from a level in which nothing has counted yet. That costs nothing, and the level can be played later.</summary>
public sealed class LeaveGameSequence : GameSequence
{
    public LeaveGameSequence() => Elements.AddRange(
    [
        BannerElement.ForMenu(),
        new ClearPopupsBeforeWinScreen(),
        new RestartDataElement(),
        new ClearTimerServicesElement(),
        new ReturnToPoolElement(),
        new LeaveLevelAnalyticsElement(),
        new ComboDisposeElement(),
        new ResetMovingPoolElement(),
        new RestartElement(),
    ]);
}
