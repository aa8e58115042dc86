using Engine;
using Gameplay.Level;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The moves, time or stars that the player can buy during a level, before it is lost.</summary>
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
        GetAdditionalData(type)?.ReviveVariants.AtOrLast(reviveCount) ?? default;

    /// <summary>
    /// Returns the price in gold. Earlier revives that are configured as <see cref="ViewVariants.OnlyAd"/> don't raise it.
    /// </summary>
    public int GetRevivePrice(LoseConditionType type, int reviveCount)
    {
        if (GetAdditionalData(type) is not { } item)
            return 0;
        var paidOtherwise = item.ReviveVariants.Take(reviveCount).Count(variant => variant == ViewVariants.OnlyAd);
        return item.RevivePrices.AtOrLast(reviveCount - paidOtherwise);
    }

    /// <summary>Returns how many revives one level allows; -1 for no limit.</summary>
    public int GetCountRevives(LoseConditionType type) => GetAdditionalData(type)?.CountRevives ?? 0;

    public int GetReviveAmount(LoseConditionType type) => GetAdditionalData(type)?.Amount ?? 0;

    /// <summary>Returns the remaining value at which the revive button starts to bounce; -1 for never.</summary>
    public int GetReviveBounceAtValue(LoseConditionType type) => GetAdditionalData(type)?.BounceAtValue ?? -1;

    public sealed record Data
    {
        public bool Enable { get; init; }
        public int StartLevel { get; init; } = 1;
        public AdditionalReviveItemData? Steps { get; init; } = new();
        public AdditionalReviveItemData? Time { get; init; } = new();

        /// <inheritdoc cref="LevelReviveConfig.Data.ExtraLives"/>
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
