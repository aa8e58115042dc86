using Engine;
using Engine.Tasks;
using Kesh.Extensions;
using PelkoKitWrapper;

namespace Kesh.Store.Purchases;

// Gives the player the rewards of their payments, each exactly once, even if the game is restarted in between.
public partial class PurchaseService
{
    /// <summary>The tasks of this service's game. Other threads can use them even after that game has ended.</summary>
    readonly FrameTasks _tasks = App.Current.Tasks;

    /// <summary>
    /// The confirmed payments without a transaction id, until their products are bought again. An answer that the platform's store gave
    /// before the confirmation can still report them.
    /// </summary>
    readonly HashSet<PKPurchasedProduct> _confirmedWithoutId = [];

    bool _processorIsBusy;

    /// <summary>Raised when the player has received the rewards of a purchase, on whatever screen they bought it.</summary>
    public event PurchaseCompleteDelegate? OnPurchaseCompleteEvent;

    /// <summary>
    /// Raised when a purchase completes after its caller has stopped waiting, so that the game can still inform the player.
    /// </summary>
    public event PurchaseStartedDelegate? OnLatePurchaseEvent;

    public IPurchaseProcessor? PurchaseProcessor { get; private set; }

    /// <summary>
    /// The time after which a failed or deferred purchase is dropped. Until then it can still complete with the promised rewards.
    /// </summary>
    protected virtual TimeSpan CancelNoConnectionPurchasesAfter => TimeSpan.FromHours(1);

    /// <summary>
    /// Sets the processor and gives the rewards that are waiting. Call this once all services that give rewards exist.
    /// </summary>
    public void PurchaseProcessorReady(IPurchaseProcessor processor)
    {
        PurchaseProcessor = processor;
        PurchaseNext();
    }

    /// <summary>Processes the next completed purchase, unless the processor is missing or busy.</summary>
    public void TryProcessNext()
    {
        if (PurchaseProcessor != null && !_processorIsBusy)
            PurchaseNext();
    }

    /// <summary>Completes a purchase and queues its rewards. Returns false if there is no such product.</summary>
    /// <param name="canBeDeferred">Whether the purchase may have been deferred, or have failed, before.</param>
    protected virtual bool CompletePurchase(string productId, int quantity, bool canBeDeferred)
    {
        var awaiting = _persistentStorage.AwaitingPurchases;
        var index = FindAwaiting(productId, canBeDeferred ? null : AwaitingPurchaseStatus.Active);
        if (index < 0)
        {
            _logger.LogError($"CompletePurchase: purchase {productId} is not active");
            // Completes another purchase of the product instead, if there is one.
            index = FindAwaiting(productId, status: null);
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

    /// <summary>Processes purchases that were paid for but not confirmed.</summary>
    protected virtual void ProcessDeferredPurchases(PKPurchasedProduct[] purchases)
    {
        foreach (var purchase in purchases)
        {
            _logger.Log($"Found complete purchase: {purchase.Id}");
            ProcessPurchase(purchase, canBeDeferred: true);
        }
    }

    /// <summary>
    /// Gives the rewards of a payment, unless that was done before, and then confirms it. Granting awaits nothing, so that the
    /// transaction and its rewards are saved together or not at all.
    /// </summary>
    void ProcessPurchase(PKPurchasedProduct purchase, bool canBeDeferred)
    {
        if (IsGranted(purchase) || Grant(purchase, canBeDeferred))
            Confirm(purchase).Forget();
    }

    /// <summary>Whether the rewards of a payment were given before.</summary>
    bool IsGranted(PKPurchasedProduct purchase) =>
        _persistentStorage.GrantedTransactions.Contains(IdOf(purchase)) || _confirmedWithoutId.Contains(purchase);

    /// <summary>
    /// The transaction id of a payment or, if the platform's store leaves that out, the product with the receipt, as payments for several
    /// products can have the same receipt.
    /// </summary>
    static string IdOf(PKPurchasedProduct purchase) => HasId(purchase) ? purchase.TransactionId : $"{purchase.Id} {purchase.Payload}";

    static bool HasId(PKPurchasedProduct purchase) => !string.IsNullOrEmpty(purchase.TransactionId);

    bool CanBeBoughtAgain(PKPurchasedProduct purchase) => _storeProductsInfos.GetValueOrDefault(purchase.Id)?.Type != PKProductType.NonConsumable;

    bool Grant(PKPurchasedProduct purchase, bool canBeDeferred)
    {
        // Neither the transaction nor its receipt belongs in a log: with them, others could claim the purchase.
        _logger.Log($"IAP ProcessPurchase {purchase.Id}");
        var granted = _persistentStorage.GrantedTransactions;
        var id = IdOf(purchase);
        var productId = ProductIdOf(purchase.Id);
        var isLate = !_purchaseCallbacks.ContainsKey(productId);
        granted.Add(id);
        if (!CompletePurchase(productId, ReceiptParser.GetPurchasedQuantity(purchase), canBeDeferred))
        {
            granted.Remove(id);
            return false;
        }
        if (canBeDeferred && isLate)
            OnLatePurchaseEvent.Raise(this, listener => listener(productId));
        return true;
    }

    /// <summary>
    /// Confirms a purchase once it is saved to the disk. If one of the two fails, the purchase is requested and confirmed again later,
    /// because real stores don't sell its product again before that, and return the money after a few days.
    /// </summary>
    async Task Confirm(PKPurchasedProduct purchase)
    {
        _persistentStorage.SaveState();
        if (!await App.Current.Store.Saved)
            RetryLater();
        else
            PelkoKit.ConfirmPurchase(purchase, (isConfirmed, _) =>
            {
                if (!isConfirmed)
                    RetryLater();
                // The next purchase of the product can have the same receipt, if there can be one.
                else if (!HasId(purchase) && CanBeBoughtAgain(purchase) && _persistentStorage.GrantedTransactions.Remove(IdOf(purchase)))
                {
                    _confirmedWithoutId.Add(purchase);
                    _updateModule.SetStorageDirty();
                }
            });
    }

    /// <summary>
    /// Gives the rewards of the next completed purchase. The processor calls this when it has finished the previous one.
    /// </summary>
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
            // The processor usually calls PurchaseNext before it returns. With two purchases, the second is then given and reported
            // within this call, and the first is reported after it.
            PurchaseProcessor!.ProcessPurchase(purchase.Id, purchase.RewardPack, purchase.Quantity, PurchaseNext);
        }
        catch (Exception error)
        {
            // The processor calls back even after a failure, so the next purchase isn't blocked. This one isn't repeated, as the
            // player may have received a part of it.
            Log.Error(error, $"Giving what {purchase.Id} brings");
        }
        _logger.LogPurchaseStatus(purchase.Id, "completed");
        OnPurchaseCompleteEvent.Raise(this, listener => listener(purchase.Id, purchase.Quantity, purchase.Status));
    }

    /// <summary>
    /// Requests the purchases whose deferred payment has now been made. The publisher's services may report that on any thread.
    /// </summary>
    void DeferredPurchaseCompleted() => _tasks.Post(_ =>
    {
        _logger.Log($"GetCompletedPurchases: {string.Join(',', _persistentStorage.AwaitingPurchases.Select(static entry => entry.ProductId))}");
        AskForUnconfirmed();
    }, null);

    /// <summary>Requests all purchases that were paid for but not confirmed, and processes them.</summary>
    /// <param name="onFinished">Called at the end, with true if the platform's store has answered. Otherwise the request is repeated
    /// later.</param>
    void AskForUnconfirmed(Action<bool>? onFinished = null)
    {
        PelkoKit.GetNonConfirmedProducts((purchases, error) =>
        {
            if (error == null)
                ProcessDeferredPurchases(purchases);
            else
                RetryLater();
            onFinished?.Invoke(error == null);
        });
    }

    /// <summary>
    /// Removes purchases that won't complete any more: active ones from an earlier run of the game, and others that are too old.
    /// </summary>
    void CheckForStalePurchases()
    {
        var awaiting = _persistentStorage.AwaitingPurchases;
        var hasStale = false;
        for (var i = awaiting.Count - 1; i >= 0; i--)
        {
            var entry = awaiting[i];
            var age = TimeProvider.Now - entry.PurchaseTime.ToTime();
            var isActive = entry.Status == AwaitingPurchaseStatus.Active;
            var isStale = isActive ? _leftBehind.Contains(entry) : age > CancelNoConnectionPurchasesAfter;
            if (!isStale)
                continue;
            _logger.Log(isActive
                ? "IAP Found active that not complete"
                : $"IAP Found failed purchase that was not complete after {age.ToConfigString()}");
            _logger.LogPurchaseStatus(entry.ProductId, "discarded");
            awaiting.RemoveAt(i);
            hasStale = true;
        }
        if (hasStale)
            _persistentStorage.SaveState();
    }

    /// <summary>Sets the status of the product's first active purchase, or removes that purchase if the status is null.</summary>
    void SetStatus(string productId, AwaitingPurchaseStatus? status)
    {
        var awaiting = _persistentStorage.AwaitingPurchases;
        var index = FindAwaiting(productId, AwaitingPurchaseStatus.Active);
        if (index < 0)
            _logger.LogError($"IAP purchase {productId} is not active");
        else if (status is { } kept)
            awaiting[index] = awaiting[index] with { Status = kept };
        else
            awaiting.RemoveAt(index);
        _updateModule.SetStorageDirty();
    }

    /// <summary>
    /// Moves the product's active purchase to the front of the list, because a payment completes the first one there. Older ones
    /// may never be paid for.
    /// </summary>
    void PutActiveBeforeOlder(string productId)
    {
        var awaiting = _persistentStorage.AwaitingPurchases;
        if (FindAwaiting(productId, AwaitingPurchaseStatus.Active) is not (> 0 and var index))
            return;
        var purchase = awaiting[index];
        awaiting.RemoveAt(index);
        awaiting.Insert(0, purchase);
    }

    /// <summary>
    /// The index of the product's first purchase with this status, or with any status if it is null; -1 if there is none.
    /// </summary>
    int FindAwaiting(string productId, AwaitingPurchaseStatus? status)
    {
        var awaiting = _persistentStorage.AwaitingPurchases;
        for (var i = 0; i < awaiting.Count; i++)
            if (awaiting[i].ProductId == productId && (status == null || awaiting[i].Status == status))
                return i;
        return -1;
    }
}
