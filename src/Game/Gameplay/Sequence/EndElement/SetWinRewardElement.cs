using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoPiggyBank;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>Puts the level's gold where the win screen takes it from, and some into the piggy bank.</summary>
public sealed class SetWinRewardElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var reward = Data.Configs.Core.GetLevelRewardByLevelDifficulty(LevelService.GetCurrentDifficulty());
        Data.Meta.GoldNotCollected.Value += reward;
        // The player's own level has moved on by now.
        var level = ((LevelCompletionArgs)context[GameSequenceTags.LevelResult]!).LevelNumber;
        if (level >= Data.Configs.PiggyBank.UnlockLevel && GlobalServiceContainer.Get<PiggyBankService>().AddRewardIfEnabled(reward) is > 0 and var saved)
            context[GameSequenceTags.PiggyBankReward] = saved;
    }
}
