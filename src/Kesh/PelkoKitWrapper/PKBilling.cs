namespace PelkoKitWrapper;

/// <summary>A product to request from the platform's store, with its id in that store.</summary>
public sealed record PKProductInfo(string Id, PKProductType Type);

public enum PKProductType { Consumable, NonConsumable, Subscription }

/// <summary>A product with its price in the platform's store.</summary>
public sealed record PKProduct(string Id, float Price, string CurrencyCode, string LocalizedPrice);

/// <summary>
/// A product that was paid for. The transaction has the same id whenever the purchase is reported, so that it is given only once.
/// The payload is the receipt of the platform's store. If the id is empty, the product and the payload identify the payment until it is
/// confirmed.
/// </summary>
public sealed record PKPurchasedProduct(string Id, string TransactionId, string Payload);

public sealed record PKBillingError(PKBillingErrorType Type, string Message)
{
    public override string ToString() => $"{Type}: {Message}";
}

/// <summary>The reason why a purchase has failed, with the publisher's numbers.</summary>
public enum PKBillingErrorType
{
    Unknown = 0,
    NoInternet = 2,
    UserCancelled = 3,
    EmptyProductIds = 4,
    PurchaseIsPending = 7,

    /// <summary>
    /// The player has paid for the product before. That purchase is then reported as unconfirmed, even if it was confirmed, so that the
    /// game can give it again after a loss of progress.
    /// </summary>
    ProductAlreadyBought = 8,

    PaymentInterrupted = 11,
    GoogleServiceDisconnected = 21,
}
