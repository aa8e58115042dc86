using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoWinStreak;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>Writes down what the player has won: their stars, one more win in a row, and the next level.</summary>
public sealed class ResetDataAfterWin : InstantElement
{
    static Meta Meta => Data.Meta;

    protected override void Run(Dictionary<string, object?> context)
    {
        KeepStars();
        var result = (LevelCompletionArgs)context[GameSequenceTags.LevelResult]!;
        GlobalServiceContainer.Get<WinStreak>().AddOneWinIfUnlocked(result.LevelNumber);
        Meta.ProfileStatistics.AddWinEntry();
        // The profile counts them also while nothing else shows them.
        if (result.LevelNumber >= Data.Configs.WinStreakConfig.UnlockLevel)
            Meta.ProfileStatistics.AddOneWinStreak();

        // A player who has replayed an earlier level stays where they are.
        if (!Data.Configs.RoadMap.Enable || Meta.RoadMapData.ViewLevel == Meta.CurrentLevel.Value)
        {
            LevelService.IncrementLevelIndex();
            Meta.CurrentLevel.Value++;
        }
        Meta.CurrentLevelRestarts.Value = 0;
        Meta.CurrentLevelRevives.Value = 0;
        ResetSaveLevelElement.ResetLevel();
    }

    /// <summary>Only a better result than before counts.</summary>
    static void KeepStars()
    {
        var stars = ServiceLocator.Score?.CurrentValue ?? Meta.RemainingLevelValue.Value;
        var roadMap = Meta.RoadMapData;
        var played = roadMap.ViewLevel;
        if (!roadMap.TryUpdateCountStars(played, stars, out var gained))
            return;
        var isReplay = ServiceLocator.RoadMapService.IsReplayLevel();
        Data.Gameplay.LevelCompleteData = new(ShowAnimationAfterWin: true, isReplay, played, gained);
        ServiceLocator.LevelAnalytics.StarsIncome(gained, roadMap.StarsCount - gained, isReplay);
    }
}
