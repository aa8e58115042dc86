using Engine.Interface;
using Engine.Tweens;
using Kesh.Store.Purchases.Ui;
using Look;
using UI.Components;

namespace Kesh.Store.Ui;

/// <summary>
/// A block with a page and a dot for each card. It can be used in the store's configuration, which has none so far.
/// </summary>
public sealed class RibbonStoreBlockController : StoreBlockController
{
    const float DotsHeight = 60;

    readonly PagedScroll _pagedScroll;
    readonly ScrollPointsController _scrollPointsController;
    readonly float _columnSize, _blockHeight;

    /// <param name="columnSize">The width of a page.</param>
    /// <param name="blockHeight">The height of the block, including the dots below the cards.</param>
    public RibbonStoreBlockController(float columnSize, float blockHeight)
    {
        (_columnSize, _blockHeight) = (columnSize, blockHeight);
        _pagedScroll = new() { Place = Place.At(0, 0, columnSize, blockHeight), Content = CardsContainer, With = [new Mask()] };
        _scrollPointsController = new(_pagedScroll)
        {
            Place = Place.At(0, 0, columnSize, blockHeight),
            PointsContainer = new Row { Place = Place.Bottom(0, columnSize, DotsHeight), Spacing = 20 },
        };
        Add(_pagedScroll, _scrollPointsController);
        _scrollPointsController.Init();
    }

    private protected override UiComponent CardsContainer { get; } = new Area { Name = "Cards" };

    public override void LayoutCards()
    {
        var x = 0f;
        var hasPages = Cards.Count > 1;
        _scrollPointsController.Clear();
        _pagedScroll.Enabled = hasPages;
        foreach (var (page, card) in Cards.Where(static card => card.Active).Cast<StoreCardController>().Index())
        {
            card.SetPosition(x, 0);
            x += card.AnimatedSize * _columnSize * card.Width;
            // The first dot also centres the row of dots on its page, even while that is shrinking.
            if (hasPages)
                _scrollPointsController.CreatePoint(page, _columnSize, nextPosition: new(_columnSize, 0));
        }
        // The width includes the cards of all pages.
        Rect.Size = Cards.Any(static card => card.Active) ? new(x, _blockHeight) : default;
        CardsContainer.Rect.Width = x;
        // If the current page was removed, this turns to the last one.
        _pagedScroll.ScrollToPage(_pagedScroll.CurrentPage, withAnimation: true);
        _scrollPointsController.OnChangePage(_pagedScroll.CurrentPage);
    }

    public override void ChangeCardState(StoreCardBaseController card, bool enabled, Action? onComplete)
    {
        var changed = (StoreCardController)card;
        changed.AnimatedSize = 1;
        if (enabled)
            base.ChangeCardState(card, enabled, onComplete);
        else
            Run(new TweenSequence()
                .Pause(Settings.CardClickDuration + Settings.CardHideDuration)
                .Append(Tween.Float(1, 0, Settings.BlockShrinkDuration, size => changed.AnimatedSize = size).Ease(Ease.OutBack))
                .Call(() =>
                {
                    changed.Active = false;
                    LayoutCards();
                }), onComplete);
    }

    /// <summary>Lays out the cards in each frame of an animation, so that the gap of a shrinking card closes with it.</summary>
    protected override void OnFrame()
    {
        if (RunningTweens.Count > 0)
            LayoutCards();
    }
}
