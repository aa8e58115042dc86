using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoWinStreak;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>Updates the player's progress after a win: their stars, their win streak and their next level.</summary>
public sealed class ResetDataAfterWin : InstantElement
{
    static Meta Meta => Data.Meta;

    protected override void Run(Dictionary<string, object?> context)
    {
        KeepStars();
        var result = (LevelCompletionArgs)context[GameSequenceTags.LevelResult]!;
        GlobalServiceContainer.Get<WinStreak>().AddOneWinIfUnlocked(result.LevelNumber);
        Meta.ProfileStatistics.AddWinEntry();
        // The profile counts the streak even while the win streak itself is switched off.
        if (result.LevelNumber >= Data.Configs.WinStreakConfig.UnlockLevel)
            Meta.ProfileStatistics.AddOneWinStreak();

        // The replay of an earlier level doesn't take the player to the next one.
        if (!Data.Configs.RoadMap.Enable || Meta.RoadMapData.ViewLevel == Meta.CurrentLevel.Value)
        {
            LevelService.IncrementLevelIndex();
            Meta.CurrentLevel.Value++;
        }
        else
        {
            Meta.PaidReplays.Value.Remove(Meta.RoadMapData.ViewLevel);
            Meta.PaidReplays.ForceSave();
        }
        Meta.CurrentLevelRestarts.Value = 0;
        Meta.CurrentLevelRevives.Value = 0;
        // The sequence does this again later, but the game may be closed before that.
        ResetSaveLevelElement.ResetLevel();
    }

    /// <summary>Stores the stars of the level if they are more than before.</summary>
    static void KeepStars()
    {
        // Stars are counted only for the road map. Without it, each move or second that is left is a star, up to the usual number.
        var stars = ServiceLocator.Score?.CurrentValue ?? Math.Min(Meta.RemainingLevelValue.Value, RoadMapData.MaxStars);
        var roadMap = Meta.RoadMapData;
        var level = roadMap.ViewLevel;
        if (!roadMap.TryUpdateCountStars(level, stars, out var gained))
            return;
        var isReplay = ServiceLocator.RoadMapService.IsReplayLevel();
        Data.Gameplay.LevelCompleteData = new(ShowAnimationAfterWin: true, isReplay, level, gained);
        ServiceLocator.LevelAnalytics.StarsIncome(gained, roadMap.StarsCount - gained, isReplay);
    }
}
