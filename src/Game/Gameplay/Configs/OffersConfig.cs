using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>
/// Offers of store items, one for each place of the game. Which item comes next depends on whether the last one was bought.
/// </summary>
public sealed class OffersConfig : ConfigWithJson<OffersConfig.Data>
{
    public Offer[] Offers => Config.Offers;

    public sealed record Data
    {
        public Offer[] Offers { get; init; } = [];
    }

    public sealed record Offer
    {
        public string Placement { get; init; } = "";

        /// <summary>The items of the offer, which begins with the first one.</summary>
        public OffersConfigItem[] ItemsList { get; init; } = [];

        /// <summary>How often the offer can be bought again after the first purchase; 0 for no limit.</summary>
        public int MaxPurchases { get; init; }

        /// <summary>The number of levels after a purchase until the offer is shown again.</summary>
        public int NextCooldown { get; init; } = 1;
    }

    public sealed record OffersConfigItem
    {
        [RefersTo("store item")] public string ItemId { get; init; } = "";
        [RefersTo("store item")] public string? ItemIfBought { get; init; }
        [RefersTo("store item")] public string? ItemIfNotBought { get; init; }

        /// <summary>The number of game starts after which an item that wasn't bought is replaced; 0 for never.</summary>
        public int SessionsToWaitForChange { get; init; }

        /// <summary>The number of times that an item is shown before it is replaced if it wasn't bought; 0 for never.</summary>
        public int AppearancesToWaitForChange { get; init; }
    }
}
