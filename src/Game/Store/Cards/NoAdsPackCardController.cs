using Engine.Assets;
using Kesh.Store.Purchases;
using Look;

namespace UI.Store.Ui;

/// <summary>A card that removes advertisements and gives further rewards.</summary>
[Template("Store/Cards/NoAdsPackCard.prefab")]
public sealed class NoAdsPackCardController : WideCardController
{
    readonly Row _line = new() { Spacing = 20 };

    public NoAdsPackCardController() : base(new PriceButton()) => AddContent(new Icon("no-ads"), _line);

    /// <summary>Shows all rewards but the first, which is the card's name.</summary>
    protected override void SetupReward(ProductRewardData[] rewards)
    {
        if (rewards.Length > 1)
            _line.Add(new Caption { Key = "Store.Plus" });
        _line.Add([.. rewards.Skip(1).Select(reward => BoosterItemPanel.InLine(reward, ProductId))]);
    }
}
