using Engine.Assets;
using Kesh.Store.Purchases;
using Kesh.Store.Ui;
using Look;
using UI.Store;
using UI.Store.Ui;

namespace Services.InfiniteMovesBooster.View;

/// <summary>Some time in which neither moves nor seconds count.</summary>
[Template("Store/Cards/InfiniteMovesBoosterPack.prefab")]
public sealed class InfiniteMovesBoosterPack : StoreCardController
{
    const int SecondsPerMinute = 60;

    readonly Text _duration = new Caption();

    public InfiniteMovesBoosterPack() : base(new PriceButton())
    {
        NameText.Key = "Store.InfiniteMoves";
        AddContent(WideCard.Size, new WideCard(new Icon("infinite-moves"), NameText, new() { Children = [_duration] }, PurchaseButton));
    }

    protected override void SetupReward(ProductRewardData[] rewards) =>
        _duration.Say(InfiniteMovesService.TimeMinutesShort, rewards[0].Amount / SecondsPerMinute);
}
