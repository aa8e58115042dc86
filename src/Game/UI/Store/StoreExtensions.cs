using Infrastructure.Purchase;

namespace Ui.Store;

public static class StoreExtensions
{
    /// <summary>The kind that a configured text names; coins when it names none.</summary>
    public static RewardType GetRewardType(this string text) => Enum.TryParse<RewardType>(text, ignoreCase: true, out var type) ? type : RewardType.Coins;
}
