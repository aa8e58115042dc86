using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Tasks;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui;
using Services;

namespace UI.Screens;

/// <summary>Sells the removal of advertisements, with or without additional coins.</summary>
[Template(ScreenNames.NoAdsOffer)]
public sealed partial class NoAdsPopupController : BaseScreen
{
    static GamePurchaseService Service => ServiceLocator.PurchaseService;

    public override void Init()
    {
        Data.Purchases.LastShownNoAdsTime.Value = App.UtcNow;
        _closeButton.Clicked += Close;
        SetUpCard(_cardNoAds, Data.Configs.NoAdsOfferConfig.StoreItemNoAds);
        SetUpCard(_cardNoAdsBundle, Data.Configs.NoAdsOfferConfig.StoreItemNoAdsBundle);
        HideWhatIsNotForSale();
        Service.UpdateStoreProducts();
        Service.OnStoreReadyEvent += HideWhatIsNotForSale;
        Service.OnPurchaseCompleteEvent += OnPurchaseComplete;
    }

    public override void DeInit()
    {
        Service.OnStoreReadyEvent -= HideWhatIsNotForSale;
        Service.OnPurchaseCompleteEvent -= OnPurchaseComplete;
        base.DeInit();
    }

    /// <summary>Sets up a card for a store item; hides the card if there is no such item.</summary>
    void SetUpCard(StoreCardBaseController card, string itemId)
    {
        if (Service.GetSellableItem(itemId) is not { } item || Service.FindProduct(item.ProductId) is not { } product)
        {
            card.Active = false;
            return;
        }
        card.Init(Service, product, item);
        card.OnClick += StartPurchase;
    }

    void HideWhatIsNotForSale()
    {
        foreach (var card in (ReadOnlySpan<StoreCardBaseController>)[_cardNoAds, _cardNoAdsBundle])
            card.Active = card.Active && Service.GetCardsState(card.SellableItem).State != StoreCardsState.Expired;
    }

    void StartPurchase(StoreCardBaseController card) => _waitWindow.WaitFor(Service.Buy(card.SellableItem)).Forget();

    void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status)
    {
        if (productId == _cardNoAds.ProductId || productId == _cardNoAdsBundle.ProductId)
            Close();
    }
}
