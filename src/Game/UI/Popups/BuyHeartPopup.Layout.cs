using Engine.Interface;
using Look;
using UI.Components;
using UI.Screens;

namespace UI.Popups;

partial class BuyHeartPopup
{
    const float PictureSize = 240;

    readonly Button _closeButton = new CloseButton();
    readonly GoldButton _goldButton = new();
    readonly AdRewardButton _adButton = new(new ButtonText { Key = "Advertisement.Watch" });
    readonly Label _goldAmount = new Heading(), _adAmount = new Heading();
    readonly Image _picture = new Icon("heart", PictureSize);

    /// <summary>The number of hearts. It lies on the heart, which is as red as a "Hard" button.</summary>
    readonly Label _currentCountText = new Number { Color = ButtonColors.Of(ColorStyleType.Hard).Ink, Place = Place.Fill(bottom: 20) };

    readonly UiComponent _timer, _fullText, _offers, _adOffer;

    public BuyHeartPopup() => Add(new PopupWindow
    {
        Content = [new TitleRibbon { Key = "Hearts.Title" }, _closeButton],
        Rows =
        [
            new Area { Place = Place.TopBar(PictureSize), Children = [_picture, _currentCountText] },
            _timer = new NextHeart(),
            _fullText = new Text { Key = "Hearts.Full", Place = Place.TopBar(50) },
            _offers = OfferHalf.Pair(NewOffer(_goldAmount, _goldButton), _adOffer = NewOffer(_adAmount, _adButton)),
        ],
    }, new ResourcePanel { ShowCoins = true });

    static OfferHalf NewOffer(Label amount, Button button) => new(button, new Icon("heart", OfferHalf.IconSize), amount);
}
