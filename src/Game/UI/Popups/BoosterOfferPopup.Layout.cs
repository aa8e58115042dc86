using Engine.Interface;
using Look;
using UI.Components;
using UI.Screens;

namespace UI.Popups;

partial class BoosterOfferPopup
{
    const string BoostersCounterFormat = "x{0}";

    readonly Button _closeButton = new CloseButton();
    readonly TitleRibbon _title = new();
    readonly AdRewardButton _adButton = new(new ButtonText { Key = "Advertisement.Watch" });
    readonly GoldButton _goldButton = new();
    readonly Image _iconImage = new Icon(), _adIconImage = new Icon();
    readonly Label _boostersCounter = new Heading(), _adBoostersCounter = new Heading();
    readonly UiComponent _adOffer;

    /// <param name="introduction">The element that explains what is on offer.</param>
    private protected BoosterOfferPopup(UiComponent introduction)
    {
        Add(new PopupWindow
        {
            Content = [_title, _closeButton],
            Rows =
            [
                introduction,
                OfferHalf.Pair(NewOffer(_iconImage, _boostersCounter, _goldButton), _adOffer = NewOffer(_adIconImage, _adBoostersCounter, _adButton)),
            ],
        }, new ResourcePanel { ShowCoins = true });
    }

    static OfferHalf NewOffer(Image icon, Label counter, Button button)
    {
        icon.Place = Place.Centre(OfferHalf.IconSize, OfferHalf.IconSize);
        return new(button, icon, counter);
    }
}
