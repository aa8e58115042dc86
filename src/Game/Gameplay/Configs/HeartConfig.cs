using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The rules for hearts: each lost level costs one, and they are restored over time.</summary>
public sealed class HeartConfig : ConfigWithJson<HeartConfig.Data>
{
    public bool EnableHearts => Config.EnableHearts;
    public int StartHeartsAmount => Config.StartHeartsAmount;
    public int MaxHeartsCount => Config.MaxHeartsCount;

    /// <summary>The number of hearts that an advertisement gives.</summary>
    public int RewardHeartsCount => Config.RewardHeartsCount;

    public int RechargeHeartTimeMinutes => Config.RechargeHeartTimeMinutes;

    /// <summary>The price of one heart, in gold.</summary>
    public int HeartCost => Config.HeartCost;

    public sealed record Data
    {
        public bool EnableHearts { get; init; }
        [Limits(0)] public int StartHeartsAmount { get; init; }
        [Limits(1)] public int MaxHeartsCount { get; init; } = 5;
        [Limits(0)] public int RewardHeartsCount { get; init; }
        [Limits(0)] public int HeartCost { get; init; } = 900;
        [Limits(0)] public int RechargeHeartTimeMinutes { get; init; } = 30;
    }
}
