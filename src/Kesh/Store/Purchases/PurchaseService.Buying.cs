using Engine;
using Engine.Tasks;
using Kesh.Extensions;
using Kesh.Store.Purchases.PersistentStorage;
using PelkoKitWrapper;

namespace Kesh.Store.Purchases;

public partial class PurchaseService
{
    readonly Dictionary<string, PurchaseCallback> _purchaseCallbacks = [];
    bool _processorIsBusy;

    /// <summary>Raised when a purchase has begun.</summary>
    public event PurchaseStartedDelegate? OnPurchaseStartedEvent;

    public event PurchaseFailedDelegate? OnPurchaseFailedEvent;

    /// <summary>The platform's store says that the payment is on its way.</summary>
    public event PurchaseStartedDelegate? OnPurchaseDeferredEvent;

    /// <summary>Raised when the player has got what they bought, whatever screen they bought it on.</summary>
    public event PurchaseCompleteDelegate? OnPurchaseCompleteEvent;

    /// <summary>Raised after that when nobody was waiting for it any more: the player learns of it by themselves.</summary>
    public event PurchaseStartedDelegate? OnLatePurchaseEvent;

    public IPurchaseProcessor? PurchaseProcessor { get; private set; }

    /// <summary>How long the rewards that were promised are kept for a purchase that may still come.</summary>
    protected virtual TimeSpan CancelNoConnectionPurchasesAfter => TimeSpan.FromHours(1);

    /// <summary>Called when all services are there that give rewards: what waits is given at once.</summary>
    public void PurchaseProcessorReady(IPurchaseProcessor processor)
    {
        PurchaseProcessor = processor;
        PurchaseNext();
    }

    /// <summary>
    /// Buys an item and ends when it is known how that went; what can't be bought now ends as if the player had changed their
    /// mind. Nobody has to wait for it: the purchase goes on without.
    /// </summary>
    public Task<PurchaseResult> Buy(SellableItemData item) => Buy(callback => PurchaseProduct(item, callback));

    /// <inheritdoc cref="Buy(SellableItemData)"/>
    public Task<PurchaseResult> Buy(string productId) => Buy(callback => PurchaseProduct(productId, callback));

    /// <summary>False when the item isn't for sale now; then nobody is called.</summary>
    public bool PurchaseProduct(SellableItemData item, PurchaseCallback? callback)
    {
        var state = GetCardsState(item);
        if (state.CanBeBought)
            return PurchaseProduct(item.ProductId, callback);
        _logger.Log($"IAP StartPurchase: unacceptable item state to buy: {state.State}");
        return false;
    }

    /// <summary>False when there is no such product. Only the last of several callers who buy the same product is called.</summary>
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
            CompletePurchase(productId, 1, canBeDeferred: false);
        }
        else
            _updateModule.SaveStorageAndContinue(() => StartPurchase(GetStoreId(product)));
        return true;
    }

    /// <summary>Hands over the next purchase, if the processor has time for it.</summary>
    public void TryProcessNext()
    {
        if (PurchaseProcessor != null && !_processorIsBusy)
            PurchaseNext();
    }

    /// <summary>Gives what was bought. False when nobody knows what that was.</summary>
    /// <param name="canBeDeferred">Nobody may be waiting for it any more.</param>
    protected virtual bool CompletePurchase(string productId, int quantity, bool canBeDeferred)
    {
        var awaiting = _persistentStorage.AwaitingPurchases;
        var index = FindAwaiting(productId, canBeDeferred ? null : AwaitingPurchaseStatus.Active);
        if (index < 0)
        {
            _logger.LogError($"CompletePurchase: purchase {productId} is not active");
            index = FindAwaiting(productId, null);
        }
        var entry = index < 0 ? default : awaiting[index];
        var rewards = entry.RewardPack is { Length: > 0 } promised ? promised : FindProduct(productId)?.Rewards;
        if (rewards == null)
        {
            _logger.LogError($"CompletePurchase: no product in config: {productId}");
            return false;
        }
        if (index >= 0)
            awaiting.RemoveAt(index);
        var status = entry.Status == AwaitingPurchaseStatus.Failed ? PurchaseCompleteStatus.AfterFail : PurchaseCompleteStatus.Normal;
        _persistentStorage.CompletePurchases.Add(new(productId, quantity, status, rewards));
        _storeStateModule.RecordPurchaseTime(productId);
        _logger.Log("CompletePurchase: Send purchase complete event");
        Answer(productId, PurchaseResult.Complete);
        TryProcessNext();
        return true;
    }

    /// <summary>Gives purchases that nobody is waiting for any more.</summary>
    protected virtual void ProcessDeferredPurchases(PKPurchasedProduct[] purchases)
    {
        foreach (var purchase in purchases)
        {
            _logger.Log($"Found complete purchase: {purchase.Id}");
            ProcessPurchase(purchase, canBeDeferred: true);
        }
    }

    static Task<PurchaseResult> Buy(Func<PurchaseCallback, bool> start)
    {
        var result = new Completion<PurchaseResult>();
        // A refusal is the last word only where nobody was called.
        if (!start(answer => result.TrySetResult(answer)))
            result.TrySetResult(PurchaseResult.UserCancelled);
        return result.Task;
    }

    void StartPurchase(string storeId)
    {
        _logger.Log($"IAP StartPurchase: {storeId}");
        // What is promised outlives the game before anybody pays. By now it nearly always does.
        App.Current.Store.Saved.Wait();
        var info = _storeProductsInfos[storeId];
        PelkoKit.PurchaseProduct(info, (success, purchased, error) => OnPurchaseProductCompleted(info, success ? purchased : null, error));
    }

    void OnPurchaseProductCompleted(PKProductInfo info, PKPurchasedProduct? purchased, PKBillingError? error)
    {
        _logger.Log($"IAP OnPurchaseProductCompleted: {(purchased != null ? "complete" : "fail")} product {purchased?.Id ?? "(null)"} error {error}");
        if (purchased != null)
        {
            ProcessPurchase(purchased, canBeDeferred: false);
            CheckForStalePurchases();
        }
        else if (error?.Type == PKBillingErrorType.PurchaseIsPending)
            OnDeferredPurchase(info);
        else if (error?.Type == PKBillingErrorType.PaymentInterrupted)
            // It may have been paid for by then.
            AskForUnconfirmed(_ =>
            {
                if (_purchaseCallbacks.ContainsKey(ProductIdOf(info.Id)))
                    OnPurchaseFailed(info, error);
            });
        else
            OnPurchaseFailed(info, error ?? new(PKBillingErrorType.Unknown, ""));
    }

    /// <summary>
    /// Gives what was paid for. Nothing in here waits: that the purchase is known and what it brought are saved together, or
    /// not at all.
    /// </summary>
    void ProcessPurchase(PKPurchasedProduct purchase, bool canBeDeferred)
    {
        if (_persistentStorage.GrantedTransactions.Contains(purchase.TransactionId) || Grant(purchase, canBeDeferred))
            Confirm(purchase).Forget();
    }

    bool Grant(PKPurchasedProduct purchase, bool canBeDeferred)
    {
        _logger.Log($"IAP ProcessPurchase {purchase.Id} {purchase.TransactionId} {purchase.Payload}");
        var (granted, productId) = (_persistentStorage.GrantedTransactions, ProductIdOf(purchase.Id));
        var isLate = !_purchaseCallbacks.ContainsKey(productId);
        granted.Add(purchase.TransactionId);
        if (!CompletePurchase(productId, ReceiptParser.GetPurchasedQuantity(purchase), canBeDeferred))
        {
            granted.Remove(purchase.TransactionId);
            return false;
        }
        if (canBeDeferred && isLate)
            OnLatePurchaseEvent.Raise(this, listener => listener(productId));
        return true;
    }

    /// <summary>Until then the platform's store reports it at every start: so nothing is lost with a save that never reached the disk.</summary>
    async Task Confirm(PKPurchasedProduct purchase)
    {
        _persistentStorage.SaveState();
        if (await App.Current.Store.Saved)
            PelkoKit.ConfirmPurchase(purchase);
    }

    void PurchaseNext()
    {
        _processorIsBusy = false;
        var complete = _persistentStorage.CompletePurchases;
        if (complete.Count == 0)
            return;
        _processorIsBusy = true;
        var purchase = complete[0];
        complete.RemoveAt(0);
        _updateModule.SetStorageDirty();
        _logger.Log($"IAP calling ProcessPurchase for {purchase.Id}");
        try
        {
            PurchaseProcessor!.ProcessPurchase(purchase.Id, purchase.RewardPack, purchase.Quantity, PurchaseNext);
        }
        catch (Exception error)
        {
            Log.Error(error, $"Giving what {purchase.Id} brings");
        }
        _logger.LogPurchaseStatus(purchase.Id, "completed");
        OnPurchaseCompleteEvent.Raise(this, listener => listener(purchase.Id, purchase.Quantity, purchase.Status));
    }

    void OnDeferredPurchase(PKProductInfo info)
    {
        _logger.Log("IAP OnDeferredPurchase");
        var productId = ProductIdOf(info.Id);
        SetStatus(productId, AwaitingPurchaseStatus.Deferred);
        Answer(productId, PurchaseResult.Deferred);
        _logger.LogPurchaseStatus(info.Id, "deferred");
        OnPurchaseDeferredEvent.Raise(this, listener => listener(productId));
    }

    void OnPurchaseFailed(PKProductInfo info, PKBillingError error)
    {
        _logger.LogError($"IAP OnPurchaseFailed {info.Id}: {error}");
        var (productId, result) = (ProductIdOf(info.Id), ToPurchaseResult(error.Type));
        // Without a connection it may have been paid for.
        SetStatus(productId, error.Type == PKBillingErrorType.NoInternet ? AwaitingPurchaseStatus.Failed : null);
        Answer(productId, result);
        _logger.LogPurchaseStatus(productId, "failed");
        OnPurchaseFailedEvent.Raise(this, listener => listener(info.Id, result, $"{error}"));
    }

    static PurchaseResult ToPurchaseResult(PKBillingErrorType reason) => reason switch
    {
        PKBillingErrorType.NoInternet or PKBillingErrorType.GoogleServiceDisconnected => PurchaseResult.NoConnection,
        PKBillingErrorType.UserCancelled or PKBillingErrorType.ProductAlreadyBought or PKBillingErrorType.PaymentInterrupted => PurchaseResult.UserCancelled,
        _ => PurchaseResult.Failed,
    };

    void Answer(string productId, PurchaseResult result)
    {
        if (_purchaseCallbacks.Remove(productId, out var callback))
            callback.Raise(this, listener => listener(result));
    }

    /// <summary>Purchases that were paid for later.</summary>
    void DeferredPurchaseCompleted()
    {
        _logger.Log($"GetCompletedPurchases: {string.Join(',', _persistentStorage.AwaitingPurchases.Select(static entry => entry.ProductId))}");
        AskForUnconfirmed();
    }

    /// <summary>Gives all that was paid for and never confirmed.</summary>
    /// <param name="onOver">Whether there was an answer. Without one it is asked again later.</param>
    void AskForUnconfirmed(Action<bool>? onOver = null)
    {
        // What is given meanwhile may not be in the answer.
        string[] known = [.. _persistentStorage.GrantedTransactions];
        PelkoKit.GetNonConfirmedProducts((purchases, error) =>
        {
            if (error == null)
            {
                ProcessDeferredPurchases(purchases);
                foreach (var transaction in known.Except(purchases.Select(static purchase => purchase.TransactionId)))
                    _persistentStorage.GrantedTransactions.Remove(transaction);
            }
            else
                RetryLater();
            onOver?.Invoke(error == null);
        });
    }

    /// <summary>Drops what will never come: purchases that an earlier run left behind, and those without an answer for too long.</summary>
    void CheckForStalePurchases()
    {
        var (awaiting, hasStale) = (_persistentStorage.AwaitingPurchases, false);
        for (var i = awaiting.Count - 1; i >= 0; i--)
        {
            var (entry, begun) = (awaiting[i], new DateTime(awaiting[i].PurchaseTime));
            var isStale = entry.Status == AwaitingPurchaseStatus.Active ? begun < _startTime : TimeProvider.Now - begun > CancelNoConnectionPurchasesAfter;
            if (!isStale)
                continue;
            _logger.Log(entry.Status == AwaitingPurchaseStatus.Active
                ? "IAP Found active that not complete"
                : $"IAP Found failed purchase that was not complete after {(TimeProvider.Now - begun).ToConfigString()}");
            _logger.LogPurchaseStatus(entry.ProductId, "discarded");
            awaiting.RemoveAt(i);
            hasStale = true;
        }
        if (hasStale)
            _persistentStorage.SaveState();
    }

    /// <summary>Of the first purchase of the product that has no answer yet. Without a status it is over.</summary>
    void SetStatus(string productId, AwaitingPurchaseStatus? status)
    {
        var (awaiting, index) = (_persistentStorage.AwaitingPurchases, FindAwaiting(productId, AwaitingPurchaseStatus.Active));
        if (index < 0)
            _logger.LogError($"IAP purchase {productId} is not active");
        else if (status is { } kept)
            awaiting[index] = awaiting[index] with { Status = kept };
        else
            awaiting.RemoveAt(index);
        _updateModule.SetStorageDirty();
    }

    /// <summary>By its place, as two purchases of one product can be equal.</summary>
    int FindAwaiting(string productId, AwaitingPurchaseStatus? status)
    {
        var awaiting = _persistentStorage.AwaitingPurchases;
        for (var i = 0; i < awaiting.Count; i++)
            if (awaiting[i].ProductId == productId && (status == null || awaiting[i].Status == status))
                return i;
        return -1;
    }

    string ProductIdOf(string storeId)
    {
        if (_storeIdToProductId.TryGetValue(storeId, out var productId))
            return productId;
        _logger.LogError($"Cannot get product id from platform id {storeId}, using platform id");
        return storeId;
    }
}
