using Engine.Assets;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Services;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui;
using Kesh.Store.Ui;
using Look;
using Services;

namespace UI.Store.Ui;

/// <summary>The store's screen. Its background fades in first, and then its cards appear one after another.</summary>
[Template(ScreenNames.StoreScreen)]
public sealed partial class StoreScreenController : StoreScreenBaseController, IWindowAnimator
{
    const float FadeSeconds = 0.16f, CardStepSeconds = 0.05f;

    Tween? _activeShowTween;

    static StoreVisualConfig VisualConfig => ServiceLocator.PurchaseService.VisualConfig;

    public override void Init() => Setup(ServiceLocator.PurchaseService);

    public void Show(Action onFinished)
    {
        _background.Alpha = 0;
        _activeShowTween = _background.TweenAlpha(1, FadeSeconds).Real().LinkTo(this).OnComplete(onFinished);
    }

    public void Hide(Action onFinished)
    {
        _activeShowTween?.End();
        _background.BlocksRays = false;
        _background.TweenAlpha(0, FadeSeconds).Real().LinkTo(this).OnEnded(onFinished);
    }

    protected override StoreBlockBaseController CreateBlock(string blockId) => VisualConfig.GetBlockTemplate(blockId);
    protected override StoreCardBaseController CreateCard(string visualId) => VisualConfig.GetCardTemplate(visualId);

    protected override void ChangeBlockState(StoreBlockBaseController block, bool enabled, Action onComplete)
    {
        var animated = (StoreBlockController)block;
        if (WindowShape.IsWide)
            Rearrange(block, enabled, onComplete);
        else if (enabled)
            animated.ShowAnimation(onComplete);
        else
            animated.HideAnimation(onComplete);
    }

    protected override void ChangeCardState(StoreBlockBaseController block, StoreCardBaseController card, bool enabled, Action onComplete)
    {
        if (WindowShape.IsWide)
            Rearrange(card, enabled, onComplete);
        else
            base.ChangeCardState(block, card, enabled, onComplete);
    }

    protected override void OnCardSeen(string productId) => LocalServiceContainer.Get<PurchaseAnalytics>()?.SendIapOfferEvent(productId);

    protected override void StartAppearAnimation()
    {
        var delay = 0f;
        foreach (var card in Blocks.SelectMany(static block => block.Cards).Cast<StoreCardController>())
        {
            card.AppearAnimation(delay);
            delay += CardStepSeconds;
        }
    }

    /// <summary>Starts the purchase. The coins that it brings fly from this card.</summary>
    protected override void StartPurchase(StoreCardBaseController card)
    {
        _coins.Source = card;
        base.StartPurchase(card);
    }

    /// <summary>Moves the blocks below those that are growing or shrinking.</summary>
    protected override void OnFrame()
    {
        if (RunningAnimations > 0 && !WindowShape.IsWide)
            PlaceBlocks();
    }

    /// <summary>
    /// Shows or hides a block or a card in a wide window, where this can move all others. So everything fades out while the leaving cards
    /// shrink, and then appears in its new place.
    /// </summary>
    void Rearrange(UiComponent part, bool enabled, Action onComplete)
    {
        var bounceSeconds = VisualConfig.AnimationSettings.CardClickDuration;
        foreach (var card in part.Object.FindAll<StoreCardController>())
            card.DisappearAnimation(bounceSeconds, static () => { });
        _contentGroup.TweenAlpha(0, FadeSeconds).Delay(bounceSeconds + StoreCardController.AppearSeconds - FadeSeconds).LinkTo(this).OnComplete(() =>
        {
            part.Active = enabled;
            onComplete();
        });
    }
}
