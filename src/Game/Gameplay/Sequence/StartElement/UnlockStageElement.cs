using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Opens the road map's next stage for the stars of the last one, as soon as the player has them.</summary>
public sealed class UnlockStageElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        if (!ServiceLocator.RoadMapService.CanUnlockNewStage())
            return;
        var (stars, level) = (Data.Meta.RoadMapData, Data.Meta.CurrentLevel.Value);
        ServiceLocator.LevelAnalytics.StarsOutcome(Data.Configs.RoadMap.GetPrice(stars.LastUnlockLevel.Value), stars.StarsCount);
        stars.ResetLevelBlocksData();
        stars.LastUnlockLevel.Value = level;
        stars.SetCurrentLevel(level);
    }
}
