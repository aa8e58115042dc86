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

    /// <summary>In minutes.</summary>
    InfinityHearts = 8,

    /// <summary>In seconds.</summary>
    InfinityMoves = 9,

    /// <summary>Moves or seconds for the level that was just lost.</summary>
    LevelValue = 10,

    PiggyBank = 20,

    /// <summary>In seconds.</summary>
    InfiniteMovesBoosterPack = 21,

    ProfileAvatar = 100,
    ProfileFrame = 101,
    ProfileBadge = 102,
}

public sealed record Reward
{
    public RewardType Type { get; init; }
    public int Amount { get; init; }

    /// <summary>Which one of its kind, where there are several.</summary>
    public string? Id { get; init; }
}

/// <summary>Rewards that are given together.</summary>
public sealed class RewardPack
{
    public Reward[] Rewards { get; init; } = [];

    public Reward? GetRewardByType(RewardType type) => Array.Find(Rewards, reward => reward.Type == type);

    public RewardPack Clone() => new() { Rewards = [.. Rewards.Select(reward => reward with { })] };
}

public static class RewardTypeExtensions
{
    /// <summary>Whether there can be several of it.</summary>
    public static bool HasAmount(this RewardType type) => type is RewardType.Coins or >= RewardType.BoosterHint and <= RewardType.Hearts;

    /// <summary>None when it is no booster.</summary>
    public static BoosterType? ToBoosterType(this RewardType type) => type switch
    {
        RewardType.BoosterHint => BoosterType.Hint,
        RewardType.BoosterGuidelines => BoosterType.Guidelines,
        RewardType.BoosterHammer => BoosterType.Hammer,
        RewardType.BoosterMagnet => BoosterType.Magnet,
        _ => null,
    };
}
