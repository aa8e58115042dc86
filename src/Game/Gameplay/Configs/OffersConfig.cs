using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>Offers of store items, each for one place of the game: what is offered next depends on what was bought.</summary>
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

        /// <summary>The first one is where the offer begins.</summary>
        public OffersConfigItem[] ItemsList { get; init; } = [];

        /// <summary>0 sets no limit.</summary>
        public int MaxPurchases { get; init; }

        /// <summary>In levels, after a purchase.</summary>
        public int NextCooldown { get; init; } = 1;
    }

    public sealed record OffersConfigItem
    {
        [Names("store item")] public string ItemId { get; init; } = "";
        [Names("store item")] public string? ItemIfBought { get; init; }
        [Names("store item")] public string? ItemIfNotBought { get; init; }

        /// <summary>Starts of the game after which an unbought item gives way; 0 means never.</summary>
        public int SessionsToWaitForChange { get; init; }

        /// <summary>Showings after which an unbought item gives way; 0 means never.</summary>
        public int AppearancesToWaitForChange { get; init; }
    }
}
