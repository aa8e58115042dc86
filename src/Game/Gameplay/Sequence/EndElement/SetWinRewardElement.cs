using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoPiggyBank;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>
/// Adds the level's reward to the gold that the player collects on the win screen, and saves some gold in the piggy bank.
/// </summary>
public sealed class SetWinRewardElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var reward = Data.Configs.Core.GetLevelRewardByLevelDifficulty(LevelService.GetCurrentDifficulty());
        Data.Meta.GoldNotCollected.Value += reward;
        // Taken from the result, as the player's current level has already been incremented. The difficulty is still the old one.
        var level = ((LevelCompletionArgs)context[GameSequenceTags.LevelResult]!).LevelNumber;
        if (level < Data.Configs.PiggyBank.UnlockLevel)
            return;
        var saved = GlobalServiceContainer.Get<PiggyBankService>().AddRewardIfEnabled(reward);
        if (saved > 0)
            context[GameSequenceTags.PiggyBankReward] = saved;
    }
}
