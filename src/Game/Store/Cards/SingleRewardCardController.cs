using System.Numerics;
using Engine.Assets;
using Engine.Interface;
using Kesh.Store.Purchases;
using Kesh.Store.Ui;
using Look;

namespace UI.Store.Ui;

/// <summary>A card that sells a large amount of one thing. Three of them fit side by side.</summary>
[Template("Store/Cards/SingleRewardCard.prefab")]
public sealed class SingleRewardCardController : StoreCardController
{
    public static readonly Vector2 Size = new(320, 400);

    const float PictureY = 122, ButtonWidth = 264, ButtonHeight = 96, Sides = 28;

    /// <summary>The scale of the icon, and the width that it never exceeds.</summary>
    const float IconScale = 1.45f, MaxPictureWidth = 216;

    readonly Image _picture = new Icon();
    readonly RewardItemPanel _rewardItem;

    public SingleRewardCardController() : base(new PriceButton { Place = Place.Bottom(Sides, ButtonWidth, ButtonHeight) })
    {
        _rewardItem = new(_picture, new Heading { Place = Place.TopBar(60, 204, Sides) });
        AddContent(Size, new Card { Children = [_rewardItem, PurchaseButton] });
    }

    protected override void SetupReward(ProductRewardData[] rewards)
    {
        _rewardItem.Init(rewards[0], ProductId);
        var size = _picture.PreferredSize * MathF.Min(IconScale, MaxPictureWidth / _picture.PreferredSize.X);
        _picture.Place = Place.Top(PictureY - size.Y / 2, size);
    }
}
