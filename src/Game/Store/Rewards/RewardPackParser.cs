using Engine;
using Kesh.Store.Purchases;
using Ui.Store;

namespace Infrastructure.Purchase;

/// <summary>Converts the configured rewards of a product.</summary>
public static class RewardPackParser
{
    public static RewardPack Parse(string productId, ProductRewardData[] rewards) => new()
    {
        Rewards = [.. rewards.Select(reward => new Reward
        {
            Type = ParseType(productId, reward.RewardType),
            // A reward that can't be counted, such as an avatar, may be configured without an amount.
            Amount = Math.Max(reward.Amount, 1),
            Id = reward.Id,
        })],
    };

    /// <summary>
    /// Returns the type of a configured reward. An unknown one is logged and becomes coins, so that a player who has paid gets
    /// something.
    /// </summary>
    static RewardType ParseType(string productId, string text)
    {
        if (!text.NamesReward())
            Log.Error($"Unknown reward {text} in purchases config product {productId}");
        return text.GetRewardType();
    }
}
