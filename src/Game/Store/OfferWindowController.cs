using Kesh.Services;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui;
using Kesh.Store.Purchases.Ui.Components;
using Kesh.Store.Ui;
using Services;

namespace Ui.Controllers.Store;

/// <summary>Shows the card of the item that is offered at a placement. Once the item is bought, the window stays empty.</summary>
public class OfferWindowController(PurchaseWaitWindowController waitWindow) : OfferWindowBaseController(waitWindow)
{
    const float AppearDelay = 0.3f;

    string _placement = "";

    /// <summary>Whether there is something to offer.</summary>
    public bool Visible => Card is { Active: true };

    static OffersService Offers => GlobalServiceContainer.Get<OffersService>()!;

    public virtual void Setup(string placement)
    {
        _placement = placement;
        if (Offers.BeginShowing(placement) is not { } step)
            return;
        Setup(ServiceLocator.PurchaseService, step.ItemId);
        Offers.OnProductShown(placement);
        if (Card is { Active: true })
            LocalServiceContainer.Get<PurchaseAnalytics>()?.SendIapOfferEvent(Card.ProductId);
    }

    protected override StoreCardBaseController CreateCard(string visualId) => ServiceLocator.PurchaseService.VisualConfig.GetCardTemplate(visualId);

    /// <summary>Always true, as the placement alone decides what is offered here.</summary>
    protected override bool IsConditionMet(string productId, string? condition) => true;

    protected override void CheckConditions()
    {
        if (Card != null && Offers.GetCurrentItem(_placement)?.ItemId != Card.SellableItem.ItemId)
        {
            Card.Active = false;
            Card = null;
        }
        base.CheckConditions();
    }

    protected override void StartAppearAnimation() => (Card as StoreCardController)?.AppearAnimation(AppearDelay);
}
