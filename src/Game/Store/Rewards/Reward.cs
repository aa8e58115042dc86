using Gameplay.Configs;

namespace Infrastructure.Purchase;

public enum RewardType
{
    Coins = 1,
    NoAds = 2,
    BoosterHint = 3,
    BoosterGuidelines = 4,
    BoosterHammer = 5,
    BoosterMagnet = 6,
    Hearts = 7,

    /// <summary>Unlimited hearts. The amount is in minutes.</summary>
    InfinityHearts = 8,

    /// <summary>Unlimited moves, which analytics attribute to the revive screen. The amount is in seconds.</summary>
    InfinityMoves = 9,

    /// <summary>Moves for the level that was just lost, or what they are worth in seconds or stars.</summary>
    LevelValue = 10,

    PiggyBank = 20,

    /// <summary>Unlimited moves, which analytics attribute to the store screen. The amount is in seconds.</summary>
    InfiniteMovesBoosterPack = 21,

    ProfileAvatar = 100,
    ProfileFrame = 101,
    ProfileBadge = 102,
}

public sealed record Reward
{
    public RewardType Type { get; init; }
    public int Amount { get; init; }

    /// <summary>The id of an avatar, a frame or a badge; null for other rewards.</summary>
    public string? Id { get; init; }
}

/// <summary>Rewards that are given together.</summary>
public sealed class RewardPack
{
    public Reward[] Rewards { get; init; } = [];

    public Reward? GetRewardByType(RewardType type) => Array.Find(Rewards, reward => reward.Type == type);

    /// <summary>Returns a copy. The game itself needs none, as it never changes a pack.</summary>
    public RewardPack Clone() => new() { Rewards = [.. Rewards.Select(reward => reward with { })] };
}

public static class RewardTypeExtensions
{
    /// <summary>
    /// Returns whether this reward is counted, like coins, boosters and hearts. The game itself doesn't use this.
    /// </summary>
    public static bool HasAmount(this RewardType type) => type is RewardType.Coins or >= RewardType.BoosterHint and <= RewardType.Hearts;

    /// <summary>Returns the booster that this reward is; null if it is none.</summary>
    public static BoosterType? ToBoosterType(this RewardType type) => type switch
    {
        RewardType.BoosterHint => BoosterType.Hint,
        RewardType.BoosterGuidelines => BoosterType.Guidelines,
        RewardType.BoosterHammer => BoosterType.Hammer,
        RewardType.BoosterMagnet => BoosterType.Magnet,
        _ => null,
    };
}
