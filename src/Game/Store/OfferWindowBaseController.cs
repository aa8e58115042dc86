using Engine.Interface;
using Engine.Tasks;
using Kesh.Store.Purchases.Ui.Components;
using Services;

namespace Kesh.Store.Purchases.Ui;

/// <summary>Shows the card of a single item on a screen other than the store.</summary>
/// <param name="waitWindow">The purchase wait window of the same screen.</param>
public abstract class OfferWindowBaseController(PurchaseWaitWindowController waitWindow) : UiComponent
{
    const float StateUpdateInterval = 1;

    PurchaseService? _service;

    /// <summary>The card of the offered item; null if there is nothing to offer.</summary>
    public StoreCardBaseController? Card { get; private protected set; }

    /// <summary>The service that sells the item; set as soon as there is a card.</summary>
    PurchaseService Service => _service!;

    public void Setup(PurchaseService service, string itemId)
    {
        if (service.GetSellableItem(itemId) is not { } item || service.FindProduct(item.ProductId) is not { Rewards.Length: > 0 } product)
            return;
        _service = service;
        service.UpdateStoreProducts();
        service.OnPurchaseCompleteEvent += ProductPurchased;
        ServiceLocator.Timer.Interval.AddListener(UpdateCard, StateUpdateInterval);
        Card = CreateCard(item.VisualSettings.VisualId);
        Card.Init(service, product, item);
        Card.OnClick += StartPurchase;
        Add(Card);
        UpdateCard();
        CheckConditions();
        // Starts the time of a timed offer, but doesn't restart it.
        service.RecordCardSeen(product.ProductId, canRepeat: false);
        StartAppearAnimation();
    }

    public virtual void Close()
    {
        ServiceLocator.Timer.Interval.RemoveListener(UpdateCard);
        _service?.OnPurchaseCompleteEvent -= ProductPurchased;
    }

    protected abstract StoreCardBaseController CreateCard(string visualId);
    protected abstract bool IsConditionMet(string productId, string? condition);

    /// <summary>Shows the card if its item is for sale and its condition is met, and hides it otherwise.</summary>
    protected virtual void CheckConditions() => Card?.Active =
        Service.GetCardsState(Card.SellableItem).State != StoreCardsState.Expired && IsConditionMet(Card.ProductId, Card.SellableItem.ShowCondition);

    protected virtual void StartAppearAnimation() { }

    void StartPurchase(StoreCardBaseController card) => waitWindow.WaitFor(Service.Buy(card.SellableItem)).Forget();

    void UpdateCard()
    {
        if (Card == null)
            return;
        var state = Service.GetCardsState(Card.SellableItem);
        Card.ShowState(state);
        if (Card.Active && state.State == StoreCardsState.Expired)
            CheckConditions();
    }

    void ProductPurchased(string productId, int quantity, PurchaseCompleteStatus status)
    {
        if (Card?.ProductId == productId)
            Card.ProductPurchased();
        UpdateCard();
        CheckConditions();
    }
}
