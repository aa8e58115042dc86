namespace Kesh.Store.Purchases;

/// <summary>A reward as the configuration of a product names it; the game knows what the kind means.</summary>
public sealed record ProductRewardData
{
    public string RewardType { get; init; } = "";
    public string Id { get; init; } = "";
    public int Amount { get; init; }
}
