using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Unlocks the player's stage on the road map as soon as they have enough stars for it. They may already have played some levels
/// of the stage; the stars of those levels aren't spent.
/// </summary>
public sealed class UnlockStageElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var (map, stars) = (ServiceLocator.RoadMapService, Data.Meta.RoadMapData);
        if (!map.CanUnlockNewStage())
            return;
        var level = map.GetCurrentLevel();
        ServiceLocator.LevelAnalytics.StarsOutcome(map.GatePrice, stars.StarsCount);
        stars.SpendStarsBefore(map.GetStartLevel(level));
        stars.LastUnlockLevel.Value = level;
        stars.SetCurrentLevel(level);
    }
}
