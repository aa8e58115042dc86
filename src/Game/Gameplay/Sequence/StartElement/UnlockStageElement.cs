using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Opens the gate at the end of a stage if the player has won all levels before it and has enough stars, and spends the stars of these
/// levels. Players can pass a closed gate: the stars that they win behind it help to open it, but aren't spent.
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
