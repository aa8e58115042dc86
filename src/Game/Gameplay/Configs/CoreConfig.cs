using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The rewards of won levels, and the cost of tapping a blocked arrow.</summary>
public sealed class CoreConfig : ConfigWithJson<CoreConfig.Data>
{
    public int WinScreenX2ButtonStartLevel => Config.WinScreenX2ButtonStartLevel;

    /// <summary>The first level whose loss brings an offer of a product that continues it.</summary>
    public int LoseScreenOfferStartLevel => Config.LoseScreenOfferStartLevel;

    /// <summary>The time that tapping a blocked arrow costs in a level with a time limit, in seconds.</summary>
    public float TimeCostLockedClick => Config.TimeCostLockedClick;

    /// <summary>Returns the extra gold for watching an advertisement. The game itself doesn't use this.</summary>
    public int GetExtraReward(int levelReward) => Config.ExtraReward.CountUpExtraReward(levelReward);

    public int GetTotalWithExtraReward(int levelReward) => Config.ExtraReward.CountUpTotalReward(levelReward);

    public string GetExtraRewardText(int levelReward) => Config.ExtraReward.GetExtraRewardText(levelReward);

    /// <summary>Returns a won level's reward in gold. A difficulty without an entry gets the reward of the first entry.</summary>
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

        /// <summary>Belongs to the format of the configuration, but <see cref="HeartConfig.RechargeHeartTimeMinutes"/> applies.</summary>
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
