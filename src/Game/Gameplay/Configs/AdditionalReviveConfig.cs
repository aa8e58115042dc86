using Engine;
using Gameplay.Level;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>What can be added to the moves or the time of a level while it is still played.</summary>
public sealed class AdditionalReviveConfig : ConfigWithJson<AdditionalReviveConfig.Data>
{
    public bool Enable => Config.Enable;
    public int StartLevel => Config.StartLevel;

    public AdditionalReviveItemData? GetAdditionalData(LoseConditionType type) => type switch
    {
        LoseConditionType.Steps => Config.Steps,
        LoseConditionType.Time => Config.Time,
        LoseConditionType.Stars => Config.Stars,
        _ => null,
    };

    public ViewVariants GetReviveVariant(LoseConditionType type, int reviveCount) =>
        GetAdditionalData(type)?.ReviveVariants.At(reviveCount) ?? default;

    /// <summary>In gold. Revives that only an advertisement could pay don't make the next one dearer.</summary>
    public int GetRevivePrice(LoseConditionType type, int reviveCount)
    {
        if (GetAdditionalData(type) is not { } item)
            return 0;
        var paidOtherwise = item.ReviveVariants.Take(reviveCount).Count(variant => variant == ViewVariants.OnlyAd);
        return item.RevivePrices.At(reviveCount - paidOtherwise);
    }

    /// <summary>How many there are in one level; -1 sets no limit.</summary>
    public int GetCountRevives(LoseConditionType type) => GetAdditionalData(type)?.CountRevives ?? 0;

    public int GetReviveAmount(LoseConditionType type) => GetAdditionalData(type)?.Amount ?? 0;

    /// <summary>The button draws attention when no more than this is left; -1 means never.</summary>
    public int GetReviveBounceAtValue(LoseConditionType type) => GetAdditionalData(type)?.BounceAtValue ?? -1;

    public sealed record Data
    {
        public bool Enable { get; init; }
        public int StartLevel { get; init; } = 1;
        public AdditionalReviveItemData? Steps { get; init; } = new();
        public AdditionalReviveItemData? Time { get; init; } = new();
        public AdditionalReviveItemData? Stars { get; init; } = new();
    }

    public sealed record AdditionalReviveItemData
    {
        public int CountRevives { get; init; } = -1;
        [Limits(1)] public int Amount { get; init; } = 1;
        public int BounceAtValue { get; init; } = -1;
        public ViewVariants[] ReviveVariants { get; init; } = [];
        [Limits(0)] public int[] RevivePrices { get; init; } = [];
    }
}
