using Gameplay.Sequence.EndElement;
using Gameplay.Sequence.ReviveElement;
using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>The player has got more moves, seconds or stars, and plays on.</summary>
public sealed class ReviveGameSequence : GameSequence
{
    public ReviveGameSequence() => Elements.AddRange(
    [
        BannerElement.ForMenu(),
        new ReviveRiruvuLevelElement(),
        new ReviveLevelAnalyticsElement(),
        new ReviveDataElement(),
    ]);
}
