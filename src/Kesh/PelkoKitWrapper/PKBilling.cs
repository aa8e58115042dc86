namespace PelkoKitWrapper;

/// <summary>What the publisher's services are asked to sell: a name in the platform's store, and its kind.</summary>
public sealed record PKProductInfo(string Id, PKProductType Type);

public enum PKProductType { Consumable, NonConsumable, Subscription }

/// <summary>A product as the platform's store offers it.</summary>
public sealed record PKProduct(string Id, float Price, string CurrencyCode, string LocalizedPrice);

/// <summary>A product that was paid for. The payload is the store's receipt.</summary>
public sealed record PKPurchasedProduct(string Id, string TransactionId, string Payload);

public sealed record PKBillingError(PKBillingErrorType Type, string Message)
{
    public override string ToString() => $"{Type}: {Message}";
}

/// <summary>Why there is no purchase, by the publisher's numbers.</summary>
public enum PKBillingErrorType
{
    Unknown = 0,
    NoInternet = 2,
    UserCancelled = 3,
    EmptyProductIds = 4,
    PurchaseIsPending = 7,
    ProductAlreadyBought = 8,
    PaymentInterrupted = 11,
    GoogleServiceDisconnected = 21,
}
