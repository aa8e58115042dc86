using Infrastructure.Purchase;

namespace Ui.Store;

public static class StoreExtensions
{
    /// <summary>Whether a configured text names a kind of reward, in whatever case.</summary>
    public static bool NamesReward(this string text) => Enum.TryParse<RewardType>(text, ignoreCase: true, out var type) && Enum.IsDefined(type);

    /// <summary>The kind of reward that a configured text names; coins if there is no such kind.</summary>
    public static RewardType GetRewardType(this string text) => text.NamesReward() ? Enum.Parse<RewardType>(text, ignoreCase: true) : RewardType.Coins;
}
