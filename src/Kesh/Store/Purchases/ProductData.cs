using Engine;
using Kesh.Configs;

namespace Kesh.Store.Purchases;

/// <summary>A product that can be bought.</summary>
public sealed record ProductData
{
    public string ProductId { get; init; } = "";

    /// <summary>The rewards of one purchase.</summary>
    public ProductRewardData[] Rewards { get; init; } = [];

    public PurchaseType PurchaseType { get; init; }

    /// <summary>The product's id in this platform's store; null if it is the same as <see cref="ProductId"/>.</summary>
    public string? AndroidId { get; init; }

    /// <inheritdoc cref="AndroidId"/>
    public string? IosId { get; init; }
}

/// <summary>Whether a product can be bought repeatedly, can be bought only once, or is free.</summary>
public enum PurchaseType { Consumable, NonConsumable, Free }

/// <summary>A reward of a product. The game defines the types of rewards.</summary>
public sealed record ProductRewardData
{
    [RewardType] public string RewardType { get; init; } = "";
    [RewardId] public string? Id { get; init; }
    [Limits(0)] public int Amount { get; init; }
}

/// <summary>The products of the store.</summary>
public sealed class PurchasesData
{
    public ProductData[] Products { get; set; } = [];
}

/// <summary>Marks a property that holds the id of a product.</summary>
public sealed class ProductIdAttribute() : RefersToAttribute("product");

/// <summary>Marks a property that holds the name of a reward type.</summary>
public sealed class RewardTypeAttribute() : RefersToAttribute("reward");

/// <summary>Marks a property that holds the id of a reward within its type, for tools that edit the store.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RewardIdAttribute : Attribute;
