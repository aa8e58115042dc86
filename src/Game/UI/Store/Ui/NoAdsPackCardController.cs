using Engine.Assets;
using Engine.Interface;
using Kesh.Store.Purchases;
using Kesh.Store.Ui;
using Look;

namespace UI.Store.Ui;

/// <summary>No more advertisements, and what else comes with that.</summary>
[Template("Store/Cards/NoAdsPackCard.prefab")]
public sealed class NoAdsPackCardController : StoreCardController
{
    readonly Text _plus = new Caption { Key = "Store.Plus" };
    readonly RewardItemPanel[] _rewards = [BoosterItemPanel.InLine(), BoosterItemPanel.InLine(), BoosterItemPanel.InLine()];

    public NoAdsPackCardController() : base(new PriceButton()) => AddContent(
        WideCard.Size, new WideCard(new Icon("no-ads"), NameText, new() { Spacing = 20, Children = [_plus, .. _rewards] }, PurchaseButton));

    /// <summary>The first reward is what the card is called.</summary>
    protected override void SetupReward(ProductRewardData[] rewards)
    {
        _plus.Active = rewards.Length > 1;
        for (var i = 0; i < _rewards.Length; i++)
        {
            _rewards[i].Active = i + 1 < rewards.Length;
            if (_rewards[i].Active)
                _rewards[i].Init(rewards[i + 1], ProductId);
        }
    }
}
