using DataStorage;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Store.Purchases.Ui.Components;
using UI.Screens;

namespace Services.Ads;

/// <summary>
/// Buys the removal of advertisements directly, for a button beside an advertisement. Its wait window covers what can't be used
/// during the purchase.
/// </summary>
public sealed class NoAdsPurchase : UiComponent
{
    readonly PurchaseWaitWindowController _waitWindow = new PurchaseWaitWindowWithAnimations();

    public NoAdsPurchase() => Add(_waitWindow);

    public void StartPurchase()
    {
        if (ServiceLocator.PurchaseService.GetSellableItem(Data.Configs.NoAdsOfferConfig.StoreItemNoAds) is { } item)
            _waitWindow.WaitFor(ServiceLocator.PurchaseService.Buy(item)).Forget();
    }
}
