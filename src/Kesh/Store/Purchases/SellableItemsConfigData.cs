using Kesh.Configs;

namespace Kesh.Store.Purchases;

/// <summary>What is for sale, in the store and elsewhere.</summary>
public sealed class SellableItemsConfigData
{
    public SellableItemData[] StoreItems { get; init; } = [];
    public SellableItemData[] NonStoreItems { get; init; } = [];

    public SellableItemData[] AllSellableItems => field ??= [.. StoreItems, .. NonStoreItems];
}

/// <summary>A product with the card that sells it.</summary>
public sealed record SellableItemData
{
    public string ItemId { get; init; } = "";
    [ProductId] public string ProductId { get; init; } = "";
    public VisualSettingsData VisualSettings { get; init; } = new();
    public LimitedAvailabilitySettingsData LimitedAvailabilitySettings { get; init; } = new();

    /// <summary>It is for sale only for a while after it was first seen.</summary>
    public bool IsTimedOffer { get; init; }

    /// <summary>How long that is.</summary>
    public TimeSpanValue AccessTime { get; init; } = TimeSpanValue.Empty;

    /// <inheritdoc cref="StoreConfigBlockData.ShowCondition"/>
    public string? ShowCondition { get; init; }

    public sealed record VisualSettingsData
    {
        /// <summary>A product that costs what this one did before; without one there is no discount.</summary>
        [ProductId] public string? IdBeforeDiscount { get; init; }

        /// <summary>The template of the card.</summary>
        [Names("store card")] public string VisualId { get; init; } = "";

        /// <summary>The key of the card's title, where the template's own doesn't do.</summary>
        [TextKey] public string? LocalizationId { get; init; }

        /// <summary>The badges that the card wears.</summary>
        public string[] Badges { get; init; } = [];
    }

    public sealed record LimitedAvailabilitySettingsData
    {
        /// <summary>After a purchase the item can't be bought for a while.</summary>
        public bool HasCooldown { get; init; }

        public TimeSpanValue CooldownTime { get; init; } = TimeSpanValue.Empty;

        /// <summary>How often it can still be had in that time, for an advertisement each.</summary>
        public int AdsCountDuringCooldown { get; init; }

        /// <summary>The placement of those advertisements.</summary>
        [Names("placement")] public string? AdsPlacement { get; init; }
    }
}
