using DataStorage;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui.Components;
using Services;
using Ui.Controllers.Store;

namespace UI.Components.LoseLevel;

/// <summary>Offers a product whose purchase continues the lost level.</summary>
public sealed class OfferWindowControllerLoseScreen(PurchaseWaitWindowController waitWindow) : OfferWindowController(waitWindow)
{
    string? _waitedProductId;

    /// <summary>Raised with the product's id and the quantity when the player has bought the offer.</summary>
    public event Action<string, int>? ReviveOfferPurchased;

    public override void Setup(string placement)
    {
        if (!Data.Configs.LevelReviveConfig.EnableOfferRevive)
            return;
        base.Setup(placement);
        // Kept, because the placement may offer another product by the time the purchase completes.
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
