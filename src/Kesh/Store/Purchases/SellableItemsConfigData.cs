using Kesh.Configs;

namespace Kesh.Store.Purchases;

/// <summary>The items for sale, in the store and on other screens.</summary>
public sealed class SellableItemsConfigData
{
    public SellableItemData[] StoreItems { get; init; } = [];
    public SellableItemData[] NonStoreItems { get; init; } = [];

    public SellableItemData[] AllSellableItems => field ??= [.. StoreItems, .. NonStoreItems];
}

/// <summary>A product for sale, with the settings of its card.</summary>
public sealed record SellableItemData
{
    public string ItemId { get; init; } = "";
    [ProductId] public string ProductId { get; init; } = "";
    public VisualSettingsData VisualSettings { get; init; } = new();
    public LimitedAvailabilitySettingsData LimitedAvailabilitySettings { get; init; } = new();

    /// <summary>Whether the item is for sale only for a limited time after it was first seen.</summary>
    public bool IsTimedOffer { get; init; }

    /// <summary>The duration of a timed offer.</summary>
    public TimeSpanValue AccessTime { get; init; } = TimeSpanValue.Empty;

    /// <inheritdoc cref="StoreConfigBlockData.ShowCondition"/>
    public string? ShowCondition { get; init; }

    public sealed record VisualSettingsData
    {
        /// <summary>The product whose price is shown as the price before the discount; null if there is no discount.</summary>
        [ProductId] public string? IdBeforeDiscount { get; init; }

        /// <summary>The name of the card's template.</summary>
        [RefersTo("store card")] public string VisualId { get; init; } = "";

        /// <summary>The text key of the card's title; null to keep the template's own title. Cards for a single reward have none.</summary>
        [TextKey] public string? LocalizationId { get; init; }

        /// <summary>The names of the badges on the card.</summary>
        [RefersTo("store badge")] public string[] Badges { get; init; } = [];
    }

    public sealed record LimitedAvailabilitySettingsData
    {
        /// <summary>Whether the item can't be bought for a while after a purchase.</summary>
        public bool HasCooldown { get; init; }

        public TimeSpanValue CooldownTime { get; init; } = TimeSpanValue.Empty;

        /// <summary>
        /// The number of claims, for an advertisement each, before the player has to wait; 0 for a single claim without an advertisement.
        /// </summary>
        public int AdsCountDuringCooldown { get; init; }

        /// <summary>The placement of the advertisements for these claims.</summary>
        [RefersTo("placement")] public string? AdsPlacement { get; init; }
    }
}
