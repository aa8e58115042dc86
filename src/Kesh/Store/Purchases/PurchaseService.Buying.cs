using Engine;
using Engine.Tasks;
using PelkoKitWrapper;

namespace Kesh.Store.Purchases;

// Handles a purchase from the player's request to the answer of the platform's store.
public partial class PurchaseService
{
    readonly Dictionary<string, PurchaseCallback> _purchaseCallbacks = [];

    /// <summary>Raised when a purchase has begun.</summary>
    public event PurchaseStartedDelegate? OnPurchaseStartedEvent;

    /// <summary>Raised when a purchase has failed, with the product's id in the platform's store.</summary>
    public event PurchaseFailedDelegate? OnPurchaseFailedEvent;

    /// <summary>Raised when a payment is deferred: the platform's store will confirm it later.</summary>
    public event PurchaseStartedDelegate? OnPurchaseDeferredEvent;

    /// <summary>
    /// Buys an item and returns the result, which is <see cref="PurchaseResult.UserCancelled"/> if the item can't be bought now.
    /// The purchase continues even if the task isn't awaited.
    /// </summary>
    public Task<PurchaseResult> Buy(SellableItemData item)
    {
        // If the store can be reached again, it also has the prices that were missing until now.
        UpdateStoreProducts();
        var result = new Completion<PurchaseResult>();
        // A refused purchase doesn't call back.
        if (!PurchaseProduct(item, answer => result.TrySetResult(answer)))
            result.TrySetResult(PurchaseResult.UserCancelled);
        return result.Task;
    }

    /// <summary>Buys an item. Returns false, without calling back, if the item isn't for sale now.</summary>
    public bool PurchaseProduct(SellableItemData item, PurchaseCallback? callback)
    {
        var state = GetCardsState(item);
        if (state.CanBeBought)
            return PurchaseProduct(item.ProductId, callback);
        _logger.Log($"IAP StartPurchase: unacceptable item state to buy: {state.State}");
        return false;
    }

    /// <summary>
    /// Buys a product. Returns false if it doesn't exist. If several callers buy the same product, only the last one is called
    /// back.
    /// </summary>
    public bool PurchaseProduct(string productId, PurchaseCallback? callback)
    {
        if (FindProduct(productId) is not { } product)
        {
            _logger.LogError($"IAP StartPurchase: no product in config: {productId}");
            return false;
        }
        var rewards = PurchaseProcessor?.GetActualReward(productId, product.Rewards) ?? product.Rewards;
        _persistentStorage.AwaitingPurchases.Add(new(productId, rewards, AwaitingPurchaseStatus.Active, TimeProvider.Now.Ticks));
        if (callback != null)
            _purchaseCallbacks[productId] = callback;
        OnPurchaseStartedEvent.Raise(this, listener => listener(productId));
        if (product.PurchaseType == PurchaseType.Free)
        {
            _updateModule.SetStorageDirty();
            _logger.Log($"IAP Free product purchase: {productId}");
            CompletePurchase(productId, quantity: 1, canBeDeferred: false);
        }
        else
            _updateModule.SaveStorageAndContinue(() => StartPurchase(GetStoreId(product)));
        return true;
    }

    void StartPurchase(string storeId)
    {
        _logger.Log($"IAP StartPurchase: {storeId}");
        // The promised rewards must be on the disk before the player pays. They usually are by now, so this hardly ever blocks.
        App.Current.Store.Saved.Wait();
        _confirmedWithoutId.RemoveWhere(purchase => purchase.Id == storeId);
        var info = _storeProductsInfos[storeId];
        PelkoKit.PurchaseProduct(info, (success, purchased, error) => OnPurchaseProductCompleted(info, success ? purchased : null, error));
    }

    void OnPurchaseProductCompleted(PKProductInfo info, PKPurchasedProduct? purchased, PKBillingError? error)
    {
        _logger.Log($"IAP OnPurchaseProductCompleted: {(purchased != null ? "complete" : "fail")} product {purchased?.Id ?? "(null)"} error {error}");
        // Some stores answer with an earlier purchase if that isn't confirmed yet.
        if (purchased != null && !IsGranted(purchased))
        {
            ProcessPurchase(purchased, canBeDeferred: false);
            CheckForStalePurchases();
        }
        else if (error?.Type == PKBillingErrorType.PurchaseIsPending)
            OnDeferredPurchase(info);
        else if (error?.Type is PKBillingErrorType.UserCancelled or PKBillingErrorType.EmptyProductIds or PKBillingErrorType.NoInternet)
            OnPurchaseFailed(info, error);
        else
            OnPerhapsPaid(info, error ?? new(PKBillingErrorType.Unknown, ""));
    }

    /// <summary>
    /// Handles an error that may have occurred after the payment: gives the player what is paid for, or else reports the failure.
    /// </summary>
    void OnPerhapsPaid(PKProductInfo info, PKBillingError error)
    {
        var productId = ProductIdOf(info.Id);
        // A payment that is found below must complete this purchase, not an older one of the same product.
        PutActiveBeforeOlder(productId);
        AskForUnconfirmed(isAnswered =>
        {
            var isCompleted = FindAwaiting(productId, AwaitingPurchaseStatus.Active) < 0;
            if (!isCompleted)
                OnPurchaseFailed(info, isAnswered ? error : error with { Type = PKBillingErrorType.NoInternet });
        });
    }

    void OnDeferredPurchase(PKProductInfo info)
    {
        _logger.Log("IAP OnDeferredPurchase");
        var productId = ProductIdOf(info.Id);
        PutActiveBeforeOlder(productId);
        SetStatus(productId, AwaitingPurchaseStatus.Deferred);
        Answer(productId, PurchaseResult.Deferred);
        // Unlike the other reports, this one has the product's id in the platform's store.
        _logger.LogPurchaseStatus(info.Id, "deferred");
        OnPurchaseDeferredEvent.Raise(this, listener => listener(productId));
    }

    void OnPurchaseFailed(PKProductInfo info, PKBillingError error)
    {
        _logger.LogError($"IAP OnPurchaseFailed {info.Id}: {error}");
        var productId = ProductIdOf(info.Id);
        var result = ToPurchaseResult(error.Type);
        // Removes the purchase. Only without a connection is it kept, as the payment may have succeeded unnoticed.
        SetStatus(productId, error.Type == PKBillingErrorType.NoInternet ? AwaitingPurchaseStatus.Failed : null);
        // Asks for a payment that has succeeded unnoticed, as the platform's store may not report it by itself. An earlier request could
        // miss it.
        _nextRequest = Time.RealNow + FirstRetrySeconds;
        Answer(productId, result);
        _logger.LogPurchaseStatus(productId, "failed");
        OnPurchaseFailedEvent.Raise(this, listener => listener(info.Id, result, $"{error}"));
    }

    static PurchaseResult ToPurchaseResult(PKBillingErrorType reason) => reason switch
    {
        PKBillingErrorType.NoInternet or PKBillingErrorType.GoogleServiceDisconnected => PurchaseResult.NoConnection,
        // Neither shows the player an error.
        PKBillingErrorType.UserCancelled or PKBillingErrorType.PaymentInterrupted => PurchaseResult.UserCancelled,
        _ => PurchaseResult.Failed,
    };

    void Answer(string productId, PurchaseResult result)
    {
        if (_purchaseCallbacks.Remove(productId, out var callback))
            callback.Raise(this, listener => listener(result));
    }

    string ProductIdOf(string storeId)
    {
        if (_storeIdToProductId.TryGetValue(storeId, out var productId))
            return productId;
        _logger.LogError($"Cannot get product id from platform id {storeId}, using platform id");
        return storeId;
    }
}
