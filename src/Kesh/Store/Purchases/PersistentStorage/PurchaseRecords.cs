using System.Runtime.CompilerServices;

namespace Kesh.Store.Purchases.PersistentStorage;

// These are stored. Times are in ticks of universal time.

/// <summary>A purchase on its way, with the rewards that were promised when it began.</summary>
public readonly record struct RewardPackWithId(
    string ProductId, ProductRewardData[] RewardPack, AwaitingPurchaseStatus Status, long PurchaseTime)
{
    /// <summary>Whether it is the same purchase, even if its status has changed.</summary>
    public bool Equals(RewardPackWithId other) => ProductId == other.ProductId && ReferenceEquals(RewardPack, other.RewardPack);

    public override int GetHashCode() => HashCode.Combine(ProductId, RuntimeHelpers.GetHashCode(RewardPack));
}

/// <summary>A purchase that went through.</summary>
public readonly record struct CompletePurchase(string Id, int Quantity, PurchaseCompleteStatus Status, ProductRewardData[] RewardPack);

/// <summary>How often a product was bought, and when last.</summary>
public readonly record struct HistoryItem(int TotalCount, long LastTime);

/// <summary>How far a placement has come through its steps, and since when it stands there.</summary>
public readonly record struct PlacementItem(int StepIndex, long LastUpdateTime);

/// <summary>A product that can be had only so often within a time.</summary>
public readonly record struct CooldownItem(long CooldownStartTime, long LastUpdateTime, int AdsLeft);
