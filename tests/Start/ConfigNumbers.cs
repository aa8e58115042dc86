using System.Diagnostics.CodeAnalysis;
using Gameplay.Configs;
using Infrastructure.Purchase;
using Kesh.Configs;
using Kesh.Store.Purchases;
using Newtonsoft.Json;

namespace Start;

/// <summary>Sets and reads the numbers that a test counts with, so that it doesn't depend on the game's balance.</summary>
public static class ConfigNumbers
{
    /// <summary>Changes the given members of a configuration. Its other members keep their values.</summary>
    public static void Change(this IRemoteConfig config, [StringSyntax(StringSyntaxAttribute.Json)] string members) =>
        JsonConvert.PopulateObject(members, config.Data, config.JsonSettings);

    /// <summary>Returns how much a product gives.</summary>
    public static int AmountIn(this PurchasesConfig config, string productId, RewardType type = RewardType.Coins) =>
        RewardsOf(config, productId).Single(reward => reward.RewardType == $"{type}").Amount;

    /// <summary>Changes the amounts that a product gives, in the order of its rewards.</summary>
    public static void SetAmounts(this PurchasesConfig config, string productId, params int[] amounts)
    {
        var rewards = RewardsOf(config, productId);
        foreach (var (index, amount) in amounts.Index())
            rewards[index] = rewards[index] with { Amount = amount };
    }

    static ProductRewardData[] RewardsOf(PurchasesConfig config, string productId) =>
        config.Purchases.Products.Single(product => product.ProductId == productId).Rewards;
}
