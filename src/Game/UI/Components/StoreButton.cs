using Engine.Interface;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui;
using Look;
using Services;

namespace UI.Components;

/// <summary>Opens the store from the home screen. A dot shows that the daily gift is available.</summary>
public sealed class StoreButton : StoreButtonBaseController
{
    const float Size = 150;

    readonly UiComponent _badge = new AlertDot();

    public StoreButton() => Add(
        new Card { Place = Place.Top(0, Size, Size), Radius = DesignToken.At("radius.slot"), Children = [new Icon("store", 100), _badge] },
        new Caption { Key = "HomeScreen.Store", Place = Place.Top(Size + 14, Size, 40) });

    /// <summary>
    /// Leaves out what the player gets for money or for watching a video. Otherwise the dot would never go out for players who don't want
    /// that.
    /// </summary>
    protected override bool HasNews => base.HasNews && ServiceLocator.PurchaseService.AllSellableItems.Any(static item =>
        // Only rewards for videos can be claimed during their cooldown.
        item.LimitedAvailabilitySettings is { HasCooldown: true, AdsCountDuringCooldown: 0 }
        && ServiceLocator.PurchaseService.FindProduct(item.ProductId) is { PurchaseType: PurchaseType.Free }
        // The state of an item whose cooldown is over.
        && ServiceLocator.PurchaseService.GetCardsState(item).State == StoreCardsState.Permanent
        && IsInStore(item));

    protected override void OpenStore() => ServiceLocator.UI.Show(ScreenNames.StoreScreen);

    protected override void ShowBadge(bool show) => _badge.Active = show;

    /// <summary>Returns whether the store has a card for the item, whose conditions and those of its block are met.</summary>
    static bool IsInStore(SellableItemData item)
    {
        var service = ServiceLocator.PurchaseService;
        var (store, conditions) = (service.StoreData, service.ConditionChecker);
        return store.Placements.Any(placement => service.GetCurrentStoreItem(placement) == item && store.Blocks.Any(block =>
            block.VisualBlockId == placement.VisualBlockId
            && conditions.IsConditionMet(new(BlockId: block.VisualBlockId), block.ShowCondition)
            && conditions.IsConditionMet(new(item.ProductId, item.ItemId, block.VisualBlockId), item.ShowCondition)));
    }
}
