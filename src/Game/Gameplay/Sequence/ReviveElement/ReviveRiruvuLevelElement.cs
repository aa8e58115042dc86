using DataStorage;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.ReviveElement;

/// <summary>Gives the level what the player's revive has brought: moves, seconds or stars.</summary>
public sealed class ReviveRiruvuLevelElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var type = LevelService.GetCurrentLevelData().LoseCondition;
        ServiceLocator.LoseConditionsController.GetCondition(type)?.AddExtraValue(Data.Gameplay.ReviveValue);
        ServiceLocator.AudioService.Play("Revive").Forget();
        // Time may have run out just as the last arrow left.
        ServiceLocator.RiruvuLevelController.WinIfCompleted().Forget();
    }
}
