using Infrastructure.Purchase;

namespace Ui.Store;

public static class StoreExtensions
{
    /// <summary>The kind of reward that a configured text names; coins if there is no such kind.</summary>
    public static RewardType GetRewardType(this string text) => Enum.TryParse<RewardType>(text, ignoreCase: true, out var type) ? type : RewardType.Coins;
}
