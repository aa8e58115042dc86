using Infrastructure.Purchase;
using Kesh.Store.Purchases;

namespace Ui.Store;

public static class StoreExtensions
{
    /// <summary>Returns whether a configured text is the name of a reward type, ignoring case.</summary>
    public static bool NamesReward(this string text) => Enum.TryParse<RewardType>(text, ignoreCase: true, out var type) && Enum.IsDefined(type);

    /// <summary>Returns the reward type with this name; coins if there is none.</summary>
    public static RewardType GetRewardType(this string text) => text.NamesReward() ? Enum.Parse<RewardType>(text, ignoreCase: true) : RewardType.Coins;

    /// <summary>Returns whether the player gets a reward of this type with the product.</summary>
    public static bool HasReward(this ProductData product, RewardType type) => Array.Exists(product.Rewards, reward => reward.RewardType.GetRewardType() == type);
}
