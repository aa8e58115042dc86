using DataStorage;
using Gameplay.Configs;
using Kesh.Infrastructure.Core;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>
/// Deletes the level in progress. If the player has only gone home, it is kept, unless it was already lost by then.
/// </summary>
public sealed class ResetSaveLevelElement : InstantElement
{
    public static void ResetLevel()
    {
        var meta = Data.Meta;
        meta.SavedLevel.Value = "";
        meta.LevelInProgress.Value = 0;
        meta.RemainingLevelValue.Value = 0;
        meta.RemainingLevelScore.Value = 0;
        meta.WasLostBeforeQuest.Value = false;
        meta.ReviveCount.Value = 0;
        meta.StateGridBooster.Value = false;
        meta.HintedArrow.Value = -1;
        meta.TimerActive.Value = false;
        ServiceLocator.AdditionalReviveService.ResetProgress();
    }

    protected override void Run(Dictionary<string, object?> context)
    {
        Data.Gameplay.SelectBooster(BoosterType.None);
        var hasGoneHome = context.GetValueOrDefault(GameSequenceTags.LoseReason) is LoseReason.BackToHome;
        if (!hasGoneHome || ServiceLocator.LoseConditionsController.IsLevelLost())
            ResetLevel();
    }
}
