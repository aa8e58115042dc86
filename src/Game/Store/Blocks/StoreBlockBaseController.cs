using Engine.Interface;

namespace Kesh.Store.Purchases.Ui;

/// <summary>Cards of the store that belong together. While it is off it takes no room.</summary>
public abstract class StoreBlockBaseController : UiComponent
{
    readonly List<StoreCardBaseController> _cards = [];

    private protected StoreBlockBaseController() => Place = Place.Top(0, 0, 0).HeldAt(0, 1);

    /// <summary>As it is configured.</summary>
    public string BlockId { get; set; } = "";

    public IReadOnlyList<StoreCardBaseController> Cards => _cards;

    /// <summary>What the cards hang in.</summary>
    private protected abstract UiComponent CardsContainer { get; }

    public void AddCard(StoreCardBaseController card)
    {
        CardsContainer.Add(card);
        _cards.Add(card);
    }

    /// <summary>Places the cards that are shown, and makes the block as large as they need.</summary>
    public abstract void LayoutCards();

    /// <param name="card">One of its own.</param>
    /// <param name="onComplete">Called when the card has come or gone.</param>
    public virtual void ChangeCardState(StoreCardBaseController card, bool enabled, Action? onComplete)
    {
        card.Active = enabled;
        onComplete?.Invoke();
    }
}
