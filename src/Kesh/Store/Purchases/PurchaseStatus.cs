namespace Kesh.Store.Purchases;

/// <summary>What has become of a purchase that has begun. Stored by number.</summary>
public enum AwaitingPurchaseStatus { Active, Deferred, Failed }

/// <summary>Whether a purchase went through at once or after it had seemed to fail. Stored by number.</summary>
public enum PurchaseCompleteStatus { Normal = 0, AfterFail = 2 }

public delegate void PurchaseCompleteDelegate(string productId, int quantity, PurchaseCompleteStatus status);
