using DataStorage;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui.Components;
using Services;
using Ui.Controllers.Store;

namespace UI.Components.LoseLevel;

/// <summary>Who buys this offer goes on with the lost level.</summary>
public sealed class OfferWindowControllerLoseScreen(PurchaseWaitWindowController waitWindow) : OfferWindowController(waitWindow)
{
    string? _waitedProductId;

    /// <summary>With the product, and how many of it.</summary>
    public event Action<string, int>? ReviveOfferPurchased;

    public override void Setup(string placement)
    {
        if (!Data.Configs.LevelReviveConfig.EnableOfferRevive)
            return;
        base.Setup(placement);
        // By the time it is bought, the place may have something else to offer.
        _waitedProductId = Card?.ProductId;
        ServiceLocator.PurchaseService.OnPurchaseCompleteEvent += OnPurchaseComplete;
    }

    public override void Close()
    {
        ServiceLocator.PurchaseService.OnPurchaseCompleteEvent -= OnPurchaseComplete;
        base.Close();
    }

    void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status)
    {
        if (productId == _waitedProductId)
            ReviveOfferPurchased?.Invoke(productId, quantity);
    }
}
