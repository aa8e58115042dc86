using Engine.Interface;
using Kesh.Store.Purchases.Modules;
using Kesh.Store.Purchases.Ui.Components;
using Look;
using UI.Store;

namespace Kesh.Store.Purchases.Ui;

/// <summary>A card that sells one item.</summary>
public abstract class StoreCardBaseController : UiComponent
{
    readonly List<PriceTextWrapper> _prices = [];

    /// <param name="purchaseButton">The button that buys the item. A <see cref="PriceButton"/> also shows its price.</param>
    private protected StoreCardBaseController(PillButton purchaseButton) => PurchaseButton = purchaseButton;

    public event Action<StoreCardBaseController>? OnClick;

    public SellableItemData SellableItem { get; private set; } = new();
    public string ProductId { get; private set; } = "";

    /// <summary>The number of columns that the card takes in a grid.</summary>
    public int Width { get; init; } = 1;

    private protected PillButton PurchaseButton { get; }

    /// <summary>The card's badges. The configuration of an item lists the names of those to show.</summary>
    private protected virtual IEnumerable<UiComponent> Badges => [];

    public virtual void Init(PurchaseService service, ProductData product, SellableItemData item)
    {
        (SellableItem, ProductId) = (item, product.ProductId);
        if (product.PurchaseType != PurchaseType.Free && PurchaseButton is PriceButton price)
            ShowPrice(service, price, item.VisualSettings.IdBeforeDiscount);
        foreach (var badge in Badges)
            badge.Active = item.VisualSettings.Badges.Contains(badge.Name, StringComparer.InvariantCultureIgnoreCase);
        PurchaseButton.Clicked += OnPurchaseButton;
    }

    /// <summary>Shows how long the item is still for sale, or how long its cooldown lasts.</summary>
    public void ShowState(StoreCardStateData state)
    {
        // The screen hides the whole card.
        if (state.State == StoreCardsState.Expired)
            return;
        var timeLeft = NotBelowZero(state.Timer);
        UpdateTimedState(active: state.State == StoreCardsState.Timed, timeLeft);
        UpdateCooldownState(active: state.State == StoreCardsState.Cooldown, timeLeft, state.AdsLeft);
    }

    /// <summary>Called when the card's product was bought, on this screen or elsewhere.</summary>
    public virtual void ProductPurchased() { }

    /// <summary>Disables the button while the item can't be bought again.</summary>
    public virtual void UpdateCooldownState(bool active, TimeSpan timeLeft, int adsLeft) => PurchaseButton.Interactable = !active || adsLeft > 0;

    public virtual void UpdateTimedState(bool active, TimeSpan timeLeft) { }

    /// <param name="y">The distance from the upper edge, downwards.</param>
    public void SetPosition(float x, float y) => Rect.AnchoredPosition = new(x, -y);

    protected virtual void OnPurchaseButton() => OnClick?.Invoke(this);

    protected override void OnDestroyed() => _prices.ForEach(static price => price.DeInit());

    void ShowPrice(PurchaseService service, PriceButton button, string? idBeforeDiscount)
    {
        _prices.Add(new(service, button.Price, ProductId));
        if (string.IsNullOrEmpty(idBeforeDiscount))
            return;
        button.PriceBefore.Active = true;
        _prices.Add(new(service, button.PriceBefore, idBeforeDiscount));
    }

    static TimeSpan NotBelowZero(TimeSpan time) => time < TimeSpan.Zero ? TimeSpan.Zero : time;
}
