using System.Runtime.CompilerServices;

namespace Kesh.Store.Purchases.PersistentStorage;

// These records are stored. Their times are in ticks, in UTC.

/// <summary>A purchase that has started, with the rewards that were promised at that time.</summary>
public readonly record struct RewardPackWithId(
    string ProductId, ProductRewardData[] RewardPack, AwaitingPurchaseStatus Status, long PurchaseTime)
{
    /// <summary>
    /// Compares the product and the instance of the reward array, so that a purchase remains equal when its status changes.
    /// </summary>
    public bool Equals(RewardPackWithId other) => ProductId == other.ProductId && ReferenceEquals(RewardPack, other.RewardPack);

    public override int GetHashCode() => HashCode.Combine(ProductId, RuntimeHelpers.GetHashCode(RewardPack));
}

/// <summary>A completed purchase whose rewards are still to be given.</summary>
public readonly record struct CompletePurchase(string Id, int Quantity, PurchaseCompleteStatus Status, ProductRewardData[] RewardPack);

/// <summary>The number of times that a product was bought, and the time of the last purchase.</summary>
public readonly record struct HistoryItem(int TotalCount, long LastTime);

/// <summary>The index of a placement's current step, and the time at which that step began.</summary>
public readonly record struct PlacementItem(int StepIndex, long LastUpdateTime);

/// <summary>The cooldown of a product: its start, the last purchase, and the number of purchases left.</summary>
public readonly record struct CooldownItem(long CooldownStartTime, long LastUpdateTime, int AdsLeft);
