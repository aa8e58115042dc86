using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Services.Ui;
using Kesh.Store.Purchases.Ui.Components;
using Look;
using Services;
using UI.Screens;

namespace Kesh.Store.Purchases.Ui;

/// <summary>
/// A store that is built from its configuration: blocks of cards, one below the other. What isn't for sale is hidden, and the
/// blocks below it move up.
/// </summary>
public abstract class StoreScreenBaseController : BaseScreen
{
    const float StateUpdateInterval = 1;

    private protected readonly Button _closeButton = new SquareButton("close") { TakesEscape = true };
    private protected readonly UiComponent _blocksContainer = new Area { Name = "Blocks", Place = Place.TopBar(0) };
    private protected readonly PurchaseWaitWindowController _waitWindow = new PurchaseWaitWindowWithAnimations();

    readonly List<StoreBlockBaseController> _blocks = [];
    readonly OrderedDictionary<string, StoreCardBaseController> _cards = [];

    /// <summary>The blocks and cards that are appearing or disappearing.</summary>
    readonly HashSet<UiComponent> _changing = [];

    PurchaseService? _service;

    /// <summary>The blocks in the order of the configuration, from the top.</summary>
    public IReadOnlyList<StoreBlockBaseController> Blocks => _blocks;

    /// <summary>The cards by the ids of their placements.</summary>
    public IReadOnlyDictionary<string, StoreCardBaseController> Cards => _cards;

    /// <summary>The number of blocks and cards that are appearing or disappearing.</summary>
    public int RunningAnimations => _changing.Count;

    /// <summary>The position of the first block, from the middle of the upper edge, y up.</summary>
    protected virtual Vector2 BlocksStartOffset => default;

    /// <summary>The service that sells the items; set by <see cref="Setup"/>.</summary>
    PurchaseService Service => _service!;

    public override void DeInit()
    {
        ServiceLocator.Timer.Interval.RemoveListener(UpdateCards);
        _service?.OnPurchaseCompleteEvent -= ProductPurchased;
        base.DeInit();
    }

    /// <summary>
    /// Creates the blocks and cards, and keeps them up to date after each purchase, on this screen or elsewhere.
    /// </summary>
    public void Setup(PurchaseService service)
    {
        _service = service;
        _closeButton.Clicked += Close;
        service.UpdateStoreProducts();
        service.OnPurchaseCompleteEvent += ProductPurchased;
        CreateShopBlocks();
        CreateShopItems();
        UpdateState(animated: false);
        RecordSeenCards();
        // Some offers start their timer when they are first seen.
        UpdateCards();
        ServiceLocator.Timer.Interval.AddListener(UpdateCards, StateUpdateInterval);
        StartAppearAnimation();
    }

    protected abstract StoreBlockBaseController CreateBlock(string blockId);
    protected abstract StoreCardBaseController CreateCard(string visualId);

    /// <param name="onComplete">Called once the block is shown or hidden.</param>
    protected virtual void ChangeBlockState(StoreBlockBaseController block, bool enabled, Action onComplete)
    {
        block.Active = enabled;
        onComplete();
    }

    /// <param name="onComplete">Called once the card is shown or hidden.</param>
    protected virtual void ChangeCardState(StoreBlockBaseController block, StoreCardBaseController card, bool enabled, Action onComplete) =>
        block.ChangeCardState(card, enabled, onComplete);

    /// <summary>
    /// Called for each visible card when the screen opens, and again after cards or blocks have appeared or disappeared.
    /// </summary>
    protected virtual void OnCardSeen(string productId) { }

    protected virtual void StartAppearAnimation() { }

    protected virtual void StartPurchase(StoreCardBaseController card) => _waitWindow.WaitFor(Service.Buy(card.SellableItem)).Forget();

    /// <summary>Shows the blocks and cards whose conditions are met, and hides the others.</summary>
    protected void UpdateState(bool animated)
    {
        foreach (var (block, data) in _blocks.Zip(Service.StoreData.Blocks))
        {
            var wasVisible = block.Active;
            var isVisible = Service.ConditionChecker.IsConditionMet(new(BlockId: block.BlockId), data.ShowCondition);
            // A block that disappears takes its cards with it.
            foreach (var card in isVisible ? block.Cards : [])
            {
                var isOnOffer = IsOnOffer(card, block);
                Change(card, isOnOffer, animated && wasVisible, done => ChangeCardState(block, card, isOnOffer, done));
            }
            Change(block, isVisible, animated, done => ChangeBlockState(block, isVisible, done));
        }
        if (RunningAnimations == 0)
            LayoutBlocks();
    }

    /// <summary>Places the blocks below one another, according to their current heights.</summary>
    /// <returns>The lower end of the last block, y up.</returns>
    protected virtual float PlaceBlocks()
    {
        var (x, y) = (BlocksStartOffset.X, BlocksStartOffset.Y);
        foreach (var block in _blocks.Where(static block => block.Active))
        {
            block.Rect.AnchoredPosition = new(x, y);
            y -= block.Rect.Height;
        }
        return y;
    }

    protected virtual void LayoutBlocks()
    {
        foreach (var block in _blocks.Where(static block => block.Active))
            block.LayoutCards();
        _blocksContainer.Rect.Height = MathF.Abs(PlaceBlocks());
    }

    void CreateShopBlocks()
    {
        foreach (var data in Service.StoreData.Blocks)
        {
            var block = CreateBlock(data.VisualBlockId);
            block.BlockId = data.VisualBlockId;
            _blocksContainer.Add(block);
            _blocks.Add(block);
        }
    }

    /// <summary>
    /// Creates the card of each placement, unless its item doesn't exist or has no rewards. Such errors are logged at the start.
    /// </summary>
    void CreateShopItems()
    {
        foreach (var placement in Service.GetStorePlacements())
        {
            if (FindBlock(placement.VisualBlockId) is not { } block || _cards.ContainsKey(placement.PlacementId)
                || Service.GetCurrentStoreItem(placement) is not { } item || Service.FindProduct(item.ProductId) is not { Rewards.Length: > 0 } product)
                continue;
            var card = CreateCard(item.VisualSettings.VisualId);
            card.Init(Service, product, item);
            card.OnClick += pressed =>
            {
                // A card takes a moment to disappear after its item was bought.
                if (IsOnOffer(pressed, block))
                    StartPurchase(pressed);
            };
            _cards.Add(placement.PlacementId, card);
            block.AddCard(card);
        }
    }

    /// <summary>
    /// Updates the timers of all cards, and hides those that have expired. Called every second and after each purchase.
    /// </summary>
    void UpdateCards()
    {
        var hasExpired = false;
        foreach (var card in _cards.Values)
        {
            var state = Service.GetCardsState(card.SellableItem);
            card.ShowState(state);
            hasExpired |= card.Active && state.State == StoreCardsState.Expired;
        }
        if (hasExpired)
            UpdateState(animated: true);
    }

    void ProductPurchased(string productId, int quantity, PurchaseCompleteStatus status)
    {
        foreach (var card in _cards.Values.Where(card => card.ProductId == productId))
            card.ProductPurchased();
        UpdateCards();
        UpdateState(animated: true);
    }

    /// <summary>Shows or hides a block or a card, unless an animation is already doing that.</summary>
    /// <param name="animate">Starts the animation, and calls its argument at the end.</param>
    void Change(UiComponent part, bool isVisible, bool animated, Action<Action> animate)
    {
        if (part.Active == isVisible)
            return;
        if (!animated)
            part.Active = isVisible;
        else if (_changing.Add(part))
            animate(() => AnimationFinished(part));
    }

    void AnimationFinished(UiComponent part)
    {
        _changing.Remove(part);
        if (RunningAnimations > 0 || this.IsGone())
            return;
        LayoutBlocks();
        RecordSeenCards();
    }

    void RecordSeenCards()
    {
        foreach (var card in _blocks.Where(static block => block.Active).SelectMany(static block => block.Cards).Where(static card => card.Active))
        {
            // Starts the time of a timed offer, but doesn't restart it.
            Service.RecordCardSeen(card.ProductId, canRepeat: false);
            OnCardSeen(card.ProductId);
        }
    }

    bool IsOnOffer(StoreCardBaseController card, StoreBlockBaseController block) =>
        Service.GetCardsState(card.SellableItem).State != StoreCardsState.Expired
        && Service.ConditionChecker.IsConditionMet(new(card.ProductId, card.SellableItem.ItemId, block.BlockId), card.SellableItem.ShowCondition);

    StoreBlockBaseController? FindBlock(string blockId) => _blocks.Find(block => block.BlockId == blockId);
}
