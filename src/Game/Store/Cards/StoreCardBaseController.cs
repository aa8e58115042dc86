using Engine.Interface;
using Kesh.Store.Purchases.Modules;
using Kesh.Store.Purchases.Ui.Components;
using Look;
using UI.Store;

namespace Kesh.Store.Purchases.Ui;

/// <summary>Sells one item.</summary>
public abstract class StoreCardBaseController : UiComponent
{
    readonly List<PriceTextWrapper> _prices = [];

    /// <param name="purchaseButton">A <see cref="PriceButton"/> shows the price; others have a text of their own.</param>
    private protected StoreCardBaseController(PillButton purchaseButton) => PurchaseButton = purchaseButton;

    public event Action<StoreCardBaseController>? OnClick;

    public SellableItemData SellableItem { get; private set; } = new();
    public string ProductId { get; private set; } = "";

    /// <summary>How many columns of a grid it takes.</summary>
    public int Width { get; init; } = 1;

    private protected PillButton PurchaseButton { get; }

    /// <summary>The badges that the configuration can switch on by their names.</summary>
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

    /// <summary>Whether it is for sale, and for how long that stays so.</summary>
    public void ShowState(StoreCardStateData state)
    {
        if (state.State is StoreCardsState.Timed or StoreCardsState.Permanent)
            UpdateTimedState(state.State == StoreCardsState.Timed, NotBelowZero(state.Timer));
        if (state.State is StoreCardsState.Cooldown or StoreCardsState.Permanent)
            UpdateCooldownState(state.State == StoreCardsState.Cooldown, NotBelowZero(state.Timer), state.AdsLeft);
    }

    /// <summary>Its product was bought, here or anywhere else.</summary>
    public virtual void ProductPurchased() { }

    public virtual void UpdateCooldownState(bool active, TimeSpan timeLeft, int adsLeft) { }
    public virtual void UpdateTimedState(bool active, TimeSpan timeLeft) { }

    /// <param name="y">From the upper edge, down.</param>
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
