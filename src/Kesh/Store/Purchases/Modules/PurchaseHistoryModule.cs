namespace Kesh.Store.Purchases.Modules;

/// <summary>
/// Counts the player's purchases, each as one whatever its quantity. It subscribes to the purchase event before any
/// screen does, so that screens read the new count.
/// </summary>
public sealed class PurchaseHistoryModule
{
    readonly PurchaseService _service;
    readonly UpdateModule _updateModule;

    public PurchaseHistoryModule(PurchaseService service, UpdateModule updateModule)
    {
        (_service, _updateModule) = (service, updateModule);
        service.OnPurchaseCompleteEvent += OnPurchaseComplete;
    }

    public void DeInit() => _service.OnPurchaseCompleteEvent -= OnPurchaseComplete;

    void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status)
    {
        var history = _updateModule.PersistentStorage.PurchaseHistory;
        history.TryGetValue(productId, out var item);
        history[productId] = new(item.TotalCount + 1, _service.TimeProvider.Now.Ticks);
        _updateModule.SetStorageDirty();
    }
}
