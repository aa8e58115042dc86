using DataStorage;
using Engine;
using Gameplay.Sequence.EndElement;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Updates the player's progress: adds the gold and hearts of a new player, rewards that weren't collected, and boosters that are
/// new in the game.
/// </summary>
public sealed class InitMetaElement : InstantElement
{
    static Meta Meta => Data.Meta;

    protected override void Run(Dictionary<string, object?> context)
    {
        if (Meta.FirstStartDate.Value == DateTime.MinValue)
            BeginFirstGame();
        Meta.GoldAmount.Value += Meta.GoldNotCollected.Value;
        Meta.GoldNotCollected.Value = 0;
        // The game was closed before the player could take the gift. It is offered again after a last move or second.
        if (Meta.IsSavedLevelLost && GameplayController.HasGift)
            Meta.RemainingLevelValue.Value = 1;
        var level = Meta.CurrentLevel.Value;
        Meta.RoadMapData.Load(Data.Configs.RoadMap.GetLevelStart(level), level);
        var map = ServiceLocator.RoadMapService;
        Meta.RoadMapData.SetCurrentLevel(map.LevelToContinue);
        // Makers have changed the road map, so that the replay in progress can't continue. That doesn't count as a loss.
        if (Meta.HasOtherSavedLevel && !Meta.IsSavedLevelLost)
            ResetSaveLevelElement.ResetLevel();
        // Earlier versions of the game didn't store that a replay in progress is paid for.
        if (map.IsReplayLevel() && !map.IsReplayPaid())
            map.MarkReplayAsPaid();
        foreach (var booster in Data.Configs.Boosters.Items)
            if (!Data.Boosters.Data.Any(state => state.Type == booster.Type))
                Data.Boosters.Data.Add(new() { Type = booster.Type });
    }

    static void BeginFirstGame()
    {
        Meta.FirstStartDate.Value = App.UtcNow;
        Meta.GoldAmount.Value += Data.Configs.Start.StartGoldAmount;
        Meta.HeartsAmount.Value = Data.Configs.Heart.StartHeartsAmount;
    }
}
