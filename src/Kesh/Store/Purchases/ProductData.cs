using Engine;
using Kesh.Configs;

namespace Kesh.Store.Purchases;

/// <summary>Something that can be bought.</summary>
public sealed record ProductData
{
    public string ProductId { get; init; } = "";

    /// <summary>What one purchase gives.</summary>
    public ProductRewardData[] Rewards { get; init; } = [];

    public PurchaseType PurchaseType { get; init; }

    /// <summary>Its name in that store, where it has another.</summary>
    public string? AndroidId { get; init; }

    /// <inheritdoc cref="AndroidId"/>
    public string? IosId { get; init; }
}

/// <summary>Whether a product can be bought again and again, once, or costs nothing.</summary>
public enum PurchaseType { Consumable, NonConsumable, Free }

/// <summary>A reward of a product. The game defines the kinds.</summary>
public sealed record ProductRewardData
{
    [RewardType] public string RewardType { get; init; } = "";
    [RewardId] public string? Id { get; init; }
    [Limits(0)] public int Amount { get; init; }
}

/// <summary>The products that the store works with.</summary>
public sealed class PurchasesData
{
    public ProductData[] Products { get; set; } = [];
}

/// <summary>Marks a text that names a product.</summary>
public sealed class ProductIdAttribute() : NamesAttribute("product");

/// <summary>Marks a text that names a kind of reward.</summary>
public sealed class RewardTypeAttribute() : NamesAttribute("reward");

/// <summary>Marks a text that says which one of its kind a reward is.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RewardIdAttribute : Attribute;
