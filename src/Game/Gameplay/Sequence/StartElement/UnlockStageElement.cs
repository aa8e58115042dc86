using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Opens the gate to the player's stage as soon as they have its stars, which may be some levels after they have passed it. What
/// they have won behind it stays theirs.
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
