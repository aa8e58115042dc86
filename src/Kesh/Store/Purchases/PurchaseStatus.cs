namespace Kesh.Store.Purchases;

/// <summary>The result of a purchase for the caller.</summary>
public enum PurchaseResult { Complete, Failed, NoConnection, UserCancelled, Deferred }

/// <summary>The status of a purchase that has started. Stored as a number.</summary>
public enum AwaitingPurchaseStatus { Active, Deferred, Failed }

/// <summary>Whether a purchase completed normally or after it had failed. Stored as a number; 1 is unused.</summary>
public enum PurchaseCompleteStatus { Normal = 0, AfterFail = 2 }

/// <summary>Whether an item is for sale: always, for a limited time, after a cooldown, or not any more.</summary>
public enum StoreCardsState { Permanent, Timed, Cooldown, Expired }

/// <summary>The price of a product in the platform's store.</summary>
public sealed record PriceInfo(float Price, string Currency);

public delegate void StoreReadyDelegate();
public delegate void PurchaseCallback(PurchaseResult result);
public delegate void PurchaseStartedDelegate(string productId);

/// <param name="storeId">The product's id in the platform's store; null if it is unknown.</param>
public delegate void PurchaseFailedDelegate(string? storeId, PurchaseResult reason, string error);

public delegate void PurchaseCompleteDelegate(string productId, int quantity, PurchaseCompleteStatus status);
