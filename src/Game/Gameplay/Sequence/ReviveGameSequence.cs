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
        // Shows the banner again, which the offer of a revive has hidden. A banner that isn't shown in menus stays hidden until the
        // next level.
        BannerElement.ForMenu(),
        new ReviveRiruvuLevelElement(),
        new ReviveLevelAnalyticsElement(),
        new ReviveDataElement(),
    ]);
}
