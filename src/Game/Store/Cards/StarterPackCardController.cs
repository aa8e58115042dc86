using System.Numerics;
using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using Kesh.Store.Purchases;
using Kesh.Store.Ui;
using Look;

namespace UI.Store.Ui;

/// <summary>The card of the starter pack: several rewards for a limited time.</summary>
[Template("Store/Cards/StarterPackCard.prefab")]
public sealed class StarterPackCardController : StoreCardController
{
    const float Sides = 48, TextWidth = 620, TrayWidth = 564, TrayHeight = 204, RewardWidth = 132, IconSize = 88, CountSize = 38;

    static readonly Vector2 Size = new(1000, 452), ButtonSize = new(276, 140);

    readonly RewardItemPanel[] _addRewards = [NewPanel(), NewPanel(), NewPanel(), NewPanel()];

    public StarterPackCardController() : base(new PriceButton { Place = Place.Right(40, ButtonSize.X, ButtonSize.Y, y: 62) })
    {
        TimedOffer = new() { ReversedStyle = ColorStyleType.Normal, Place = Place.UpperRight(40, 40, 0, TimePill.Height), Active = false };
        NameText.Align = Align.Left;
        NameText.FontSize = 64;
        NameText.Place = Place.At(Sides, 32, TextWidth, 76);
        DescriptionText.Align = Align.Left;
        DescriptionText.Place = Place.At(Sides, 110, TextWidth, 50);
        AddContent(Size, new OfferCard
        {
            With = [new ReadingOrder()],
            Children =
            [
                NameText,
                DescriptionText,
                TimedOffer,
                new OfferTray { Place = Place.At(44, 186, TrayWidth, TrayHeight), Children = [new Row { Spacing = 0, Children = _addRewards }] },
                PurchaseButton,
            ],
        });
    }

    protected override void SetupReward(ProductRewardData[] rewards)
    {
        for (var i = 0; i < _addRewards.Length; i++)
        {
            _addRewards[i].Active = i < rewards.Length;
            if (_addRewards[i].Active)
                _addRewards[i].Init(rewards[i], ProductId);
        }
    }

    static BoosterItemPanel NewPanel() =>
        new(new Icon { Place = Place.Top(36, IconSize, IconSize) }, new Heading { FontSize = CountSize, Place = Place.BottomBar(50, 34) })
        {
            Place = Place.Centre(RewardWidth, TrayHeight),
        };
}
