using System.Numerics;
using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using Kesh.Store.Purchases;
using Kesh.Store.Ui;
using Look;

namespace UI.Store.Ui;

/// <summary>A card that sells several rewards together, also on screens other than the store.</summary>
[Template("Store/Cards/PackCard.prefab")]
public sealed class PackCardController : StoreCardController
{
    const float Sides = 48, TextWidth = 640;

    static readonly Vector2 Size = new(920, 332), ButtonSize = new(254, 128);

    readonly HorizontalList _rewards = new() { Place = Place.At(Sides, 150, TextWidth, RewardTile.Size.Y), Spacing = 8 };

    public PackCardController() : base(new PriceButton { Place = Place.LowerRight(46, 40, ButtonSize.X, ButtonSize.Y) })
    {
        NameText.Align = Align.Left;
        NameText.Place = Place.At(Sides, 28, TextWidth, 64);
        DescriptionText.Align = Align.Left;
        DescriptionText.Tone = Tone.Text2;
        DescriptionText.Place = Place.At(Sides, 92, TextWidth, 46);
        AddContent(Size, new OfferCard { IsQuiet = true, With = [new ReadingOrder()], Children = [NameText, DescriptionText, _rewards, PurchaseButton] });
    }

    protected override void SetupReward(ProductRewardData[] rewards) =>
        _rewards.Add([.. rewards.Select(reward => new RewardTile(reward, ProductId))]);
}
