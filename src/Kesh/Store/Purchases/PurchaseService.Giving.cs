using Engine;
using Engine.Tasks;
using Kesh.Extensions;
using PelkoKitWrapper;

namespace Kesh.Store.Purchases;

// How the player gets what was paid for: once, in this run of the game or in the next.
public partial class PurchaseService
{
    bool _processorIsBusy;

    /// <summary>Raised when the player has got what they bought, whatever screen they bought it on.</summary>
    public event PurchaseCompleteDelegate? OnPurchaseCompleteEvent;

    /// <summary>Raised after that when nobody was waiting any more, so that the player is told all the same.</summary>
    public event PurchaseStartedDelegate? OnLatePurchaseEvent;

    public IPurchaseProcessor? PurchaseProcessor { get; private set; }

    /// <summary>How long a purchase that seemed to fail may still go through with the rewards that were promised.</summary>
    protected virtual TimeSpan CancelNoConnectionPurchasesAfter => TimeSpan.FromHours(1);

    /// <summary>Called when all services that give rewards are there. What is waiting is given at once.</summary>
    public void PurchaseProcessorReady(IPurchaseProcessor processor)
    {
        PurchaseProcessor = processor;
        PurchaseNext();
    }

    /// <summary>Hands over the next purchase, if the processor has time for it.</summary>
    public void TryProcessNext()
    {
        if (PurchaseProcessor != null && !_processorIsBusy)
            PurchaseNext();
    }

    /// <summary>Gives what was bought. False when there is no such product.</summary>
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
        var granted = _persistentStorage.GrantedTransactions;
        var productId = ProductIdOf(purchase.Id);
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

    /// <summary>Confirms a purchase once it is on the disk. Until then the platform's store reports it at every start.</summary>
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

    /// <summary>Sets the status of the product's first purchase that has no answer yet. Without a status it is removed.</summary>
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

    /// <summary>Lets the next payment for the product count for the purchase that is going on, not for an earlier one that may never be paid.</summary>
    void PutFirst(string productId)
    {
        var awaiting = _persistentStorage.AwaitingPurchases;
        if (FindAwaiting(productId, AwaitingPurchaseStatus.Active) is not (> 0 and var index))
            return;
        var purchase = awaiting[index];
        awaiting.RemoveAt(index);
        awaiting.Insert(0, purchase);
    }

    /// <summary>The index of the product's first purchase with this status, or with any; -1 if there is none.</summary>
    int FindAwaiting(string productId, AwaitingPurchaseStatus? status)
    {
        var awaiting = _persistentStorage.AwaitingPurchases;
        for (var i = 0; i < awaiting.Count; i++)
            if (awaiting[i].ProductId == productId && (status == null || awaiting[i].Status == status))
                return i;
        return -1;
    }
}
