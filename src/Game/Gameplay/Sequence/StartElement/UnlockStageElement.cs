using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Unlocks the player's stage on the road map as soon as they have enough stars for it. They can play its levels even before
/// that; the stars of those levels aren't spent.
/// </summary>
public sealed class UnlockStageElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var (service, roadMap) = (ServiceLocator.RoadMapService, Data.Meta.RoadMapData);
        if (!service.CanUnlockNewStage())
            return;
        var level = service.GetCurrentLevel();
        ServiceLocator.LevelAnalytics.StarsOutcome(service.GatePrice, roadMap.StarsCount);
        roadMap.SpendStarsBefore(service.GetStartLevel(level));
        roadMap.LastUnlockLevel.Value = level;
        roadMap.SetCurrentLevel(level);
    }
}
