namespace Kesh.Store.Purchases;

/// <summary>How a purchase ended for the player who waits for it. Reported by number.</summary>
public enum PurchaseResult { Complete, Failed, NoConnection, UserCancelled, Deferred }

/// <summary>What has become of a purchase that has begun. Stored by number.</summary>
public enum AwaitingPurchaseStatus { Active, Deferred, Failed }

/// <summary>Whether a purchase went through at once or after it had seemed to fail. Stored by number.</summary>
public enum PurchaseCompleteStatus { Normal = 0, AfterFail = 2 }

/// <summary>Whether an item is for sale: always, for a while, again after a rest, or no more.</summary>
public enum StoreCardsState { Permanent, Timed, Cooldown, Expired }

/// <summary>What a product costs in the platform's store.</summary>
public sealed record PriceInfo(float Price, string Currency);

public delegate void StoreReadyDelegate();
public delegate void PurchaseCallback(PurchaseResult result);
public delegate void PurchaseStartedDelegate(string productId);

/// <param name="storeId">The product's name in the platform's store; none when it has no such product.</param>
public delegate void PurchaseFailedDelegate(string? storeId, PurchaseResult reason, string error);

public delegate void PurchaseCompleteDelegate(string productId, int quantity, PurchaseCompleteStatus status);
