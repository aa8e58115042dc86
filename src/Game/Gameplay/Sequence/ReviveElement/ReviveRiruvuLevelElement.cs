using DataStorage;
using Engine.Tasks;
using Gameplay.Level;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.ReviveElement;

/// <summary>Adds the moves, seconds or stars of the player's revive to the level.</summary>
public sealed class ReviveRiruvuLevelElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        // The list of levels may have changed since the level began.
        var type = (LoseConditionType)Data.Meta.LoseCondition.Value;
        ServiceLocator.LoseConditionsController.GetCondition(type)?.AddExtraValue(Data.Gameplay.ReviveValue);
        ServiceLocator.AudioService.Play("Revive").Forget();
        // The last arrow may have left just as the time ran out.
        ServiceLocator.RiruvuLevelController.WinIfCompleted().Forget();
    }
}
