using Engine.Interface;

namespace Kesh.Store.Purchases.Ui;

/// <summary>A group of cards in the store. It takes no room while it is inactive.</summary>
public abstract class StoreBlockBaseController : UiComponent
{
    readonly List<StoreCardBaseController> _cards = [];

    // The screen places a block by its upper left corner.
    private protected StoreBlockBaseController() => Place = Place.Top(0, 0, 0).HeldAt(0, 1);

    /// <summary>The block's id in the store's configuration.</summary>
    public string BlockId { get; set; } = "";

    public IReadOnlyList<StoreCardBaseController> Cards => _cards;

    /// <summary>The parent of the cards.</summary>
    private protected abstract UiComponent CardsContainer { get; }

    public void AddCard(StoreCardBaseController card)
    {
        CardsContainer.Add(card);
        _cards.Add(card);
    }

    /// <summary>Places the active cards, and fits the block's size to them.</summary>
    public abstract void LayoutCards();

    /// <param name="card">One of this block's cards.</param>
    /// <param name="onComplete">Called once the card is shown or hidden.</param>
    public virtual void ChangeCardState(StoreCardBaseController card, bool enabled, Action? onComplete)
    {
        card.Active = enabled;
        onComplete?.Invoke();
    }
}
