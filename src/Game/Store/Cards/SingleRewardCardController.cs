using System.Numerics;
using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using Kesh.Store.Purchases;
using Kesh.Store.Ui;
using Look;

namespace UI.Store.Ui;

/// <summary>A card that sells a large amount of one thing. It is tall or wide, and three of them fit side by side.</summary>
[Template("Store/Cards/SingleRewardCard.prefab")]
public sealed class SingleRewardCardController : StoreCardController
{
    public static readonly Vector2 Size = new(320, 400), WideSize = new(661, 196);

    const float PictureY = 122, AmountY = 204, AmountHeight = 60, ButtonWidth = 264, ButtonHeight = 96, Sides = 28;

    /// <summary>The middle of the picture and the start of the amount on a wide card, and the scale of its picture.</summary>
    const float WidePictureX = 106, WideAmountX = 192, WidePictureScale = 0.8f;

    /// <summary>The scale of the icon, and the width that it never exceeds.</summary>
    const float IconScale = 1.45f, MaxPictureWidth = 216;

    readonly Image _picture = new Icon();
    readonly Heading _amount = new();
    readonly RewardItemPanel _rewardItem;

    public SingleRewardCardController() : base(new PriceButton())
    {
        _rewardItem = new(_picture, _amount);
        AddContent(Size, new Card { Children = [_rewardItem, PurchaseButton] });
    }

    Vector2 PictureSize => _picture.PreferredSize * MathF.Min(IconScale, MaxPictureWidth / _picture.PreferredSize.X);

    /// <summary>Places the amount below the picture, and the button below both.</summary>
    public void MakeTall()
    {
        Rect.Size = Size;
        _picture.Place = Place.Top(PictureY - PictureSize.Y / 2, PictureSize);
        _amount.Place = Place.TopBar(AmountHeight, AmountY, Sides);
        _amount.Align = Align.Centre;
        PurchaseButton.Place = Place.Bottom(Sides, ButtonWidth, ButtonHeight);
    }

    /// <summary>Places the picture, the amount and the button side by side, in reading order.</summary>
    public void MakeWide()
    {
        Rect.Size = WideSize;
        var pictureSize = WidePictureScale * PictureSize;
        var buttonX = WideSize.X - Sides - ButtonWidth;
        _picture.Place = FromStart(WidePictureX - pictureSize.X / 2, pictureSize);
        _amount.Place = FromStart(WideAmountX, new(buttonX - Sides - WideAmountX, AmountHeight));
        _amount.Align = Writing.IsRightToLeft ? Align.Right : Align.Left;
        PurchaseButton.Place = FromStart(buttonX, new(ButtonWidth, PillButton.Small.Y));
    }

    protected override void SetupReward(ProductRewardData[] rewards)
    {
        _rewardItem.Init(rewards[0], ProductId);
        MakeTall();
    }

    static Place FromStart(float x, Vector2 size) => Writing.IsRightToLeft ? Place.Right(x, size.X, size.Y) : Place.Left(x, size.X, size.Y);
}
