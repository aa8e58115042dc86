using Engine.Assets;
using Kesh.Store.Purchases;
using Kesh.Store.Ui;
using Look;

namespace UI.Store.Ui;

/// <summary>No more advertisements, and what else comes with that.</summary>
[Template("Store/Cards/NoAdsPackCard.prefab")]
public sealed class NoAdsPackCardController : StoreCardController
{
    readonly Row _line = new() { Spacing = 20 };

    public NoAdsPackCardController() : base(new PriceButton()) =>
        AddContent(WideCard.Size, new WideCard(new Icon("no-ads"), NameText, _line, PurchaseButton));

    /// <summary>The first reward is what the card is called.</summary>
    protected override void SetupReward(ProductRewardData[] rewards)
    {
        if (rewards.Length > 1)
            _line.Add(new Caption { Key = "Store.Plus" });
        _line.Add([.. rewards.Skip(1).Select(reward => BoosterItemPanel.InLine(reward, ProductId))]);
    }
}
