using Gameplay.Sequence.EndElement;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Continues the level after a revive.</summary>
public sealed class ReviveGameSequence : GameSequence
{
    public ReviveGameSequence() => Elements.AddRange(
    [
        // The offer of a revive has hidden the banner. If it is also shown in menus, it comes back now, or else with the
        // next level.
        BannerElement.ForMenu(),
        new ReviveRiruvuLevelElement(),
        new ReviveLevelAnalyticsElement(),
        new ReviveDataElement(),
    ]);
}
