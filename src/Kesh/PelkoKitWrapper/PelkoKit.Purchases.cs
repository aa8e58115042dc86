using Engine.Tasks;

namespace PelkoKitWrapper;

public static partial class PelkoKit
{
    static readonly PKBillingError Failure = new(PKBillingErrorType.Unknown, "The service has failed");

    public static void GetAvailableProducts(PKProductInfo[] products, Action<PKProduct[], PKBillingError?> onFetched)
    {
        Fetch().Forget();

        async Task Fetch()
        {
            var (offered, error) = await Ask(() => Publisher.Shop.GetProducts(products), ([], Failure));
            // A real store may return null instead of an empty list.
            onFetched(offered ?? [], error);
        }
    }

    /// <summary>Buys a product. The local stand-in for the store ignores the optional arguments.</summary>
    public static void PurchaseProduct(
        PKProductInfo product, Action<bool, PKPurchasedProduct?, PKBillingError?> onCompleted,
        object? options = null, string? offer = null, string? placement = null, string? extra = null)
    {
        Purchase().Forget();

        async Task Purchase()
        {
            var (purchased, error) = await Ask(() => Publisher.Shop.Buy(product), (null, Failure));
            onCompleted(purchased != null, purchased, error);
        }
    }

    /// <summary>Requests the purchases that were paid for but not confirmed.</summary>
    public static void GetNonConfirmedProducts(Action<PKPurchasedProduct[], PKBillingError?> onFetched)
    {
        Fetch().Forget();

        async Task Fetch()
        {
            var (purchases, error) = await Ask(() => Publisher.Shop.GetUnconfirmed(), ([], Failure));
            onFetched(purchases ?? [], error);
        }
    }

    /// <summary>Confirms that the player has received a purchase, so that it isn't reported again.</summary>
    public static void ConfirmPurchase(PKPurchasedProduct purchase, Action<bool, PKBillingError?>? onConfirmed = null)
    {
        Confirm().Forget();

        async Task Confirm()
        {
            var error = await Ask(() => Publisher.Shop.Confirm(purchase), Failure);
            onConfirmed?.Invoke(error == null, error);
        }
    }
}
