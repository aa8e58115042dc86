using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>What a won level pays, and what a blocked tap costs.</summary>
public sealed class CoreConfig : ConfigWithJson<CoreConfig.Data>
{
    public int WinScreenX2ButtonStartLevel => Config.WinScreenX2ButtonStartLevel;
    public int LoseScreenOfferStartLevel => Config.LoseScreenOfferStartLevel;

    /// <summary>In seconds, on levels against the clock.</summary>
    public float TimeCostLockedClick => Config.TimeCostLockedClick;

    public int GetExtraReward(int levelReward) => Config.ExtraReward.CountUpExtraReward(levelReward);

    public int GetTotalWithExtraReward(int levelReward) => Config.ExtraReward.CountUpTotalReward(levelReward);

    public string GetExtraRewardText(int levelReward) => Config.ExtraReward.GetExtraRewardText(levelReward);

    /// <summary>In gold. A difficulty without a reward of its own pays what the first one does.</summary>
    public int GetLevelRewardByLevelDifficulty(EDifficultyType difficulty)
    {
        var rewards = Config.LevelRewardData;
        foreach (var reward in rewards)
            if (reward.DifficultyType == difficulty)
                return reward.Reward;
        return rewards.Length > 0 ? rewards[0].Reward : 0;
    }

    public sealed record Data
    {
        public ExtraRewardData ExtraReward { get; init; }
        public LevelRewardData[] LevelRewardData { get; init; } = [];
        public int RechargeHeartTimeMinutes { get; init; } = 30;
        public int WinScreenX2ButtonStartLevel { get; init; }
        public int LoseScreenOfferStartLevel { get; init; } = 2;
        [Limits(0)] public float TimeCostLockedClick { get; init; }
    }
}

public enum EDifficultyType { Default, Hard, SuperHard }

public readonly record struct LevelRewardData
{
    public EDifficultyType DifficultyType { get; init; }
    [Limits(0)] public int Reward { get; init; }
}
