using DataStorage;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.ReviveElement;

/// <summary>Adds the moves, seconds or stars of the player's revive to the level.</summary>
public sealed class ReviveRiruvuLevelElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var type = LevelService.GetCurrentLevelData().LoseCondition;
        ServiceLocator.LoseConditionsController.GetCondition(type)?.AddExtraValue(Data.Gameplay.ReviveValue);
        ServiceLocator.AudioService.Play("Revive").Forget();
        // The last arrow may have left just as the time ran out.
        ServiceLocator.RiruvuLevelController.WinIfCompleted().Forget();
    }
}
