using System.Numerics;
using Engine.Interface;
using Look;
using UI.Components;

namespace UI.Popups;

partial class BoosterOfferPopup
{
    const string BoostersCounterFormat = "x{0}";
    const float OffersHeight = 298, IconSize = 104, OfferPadding = 28, OfferSpacing = 20;

    static readonly Vector2 ButtonSize = new(338, 132);

    readonly Button _closeButton = new CloseButton();
    readonly TitleRibbon _title = new();
    readonly AdRewardButton _adButton = new(new ButtonText { Key = "Advertisement.Watch" });
    readonly GoldButton _goldButton = new();
    readonly Image _iconImage = new Icon(), _adIconImage = new Icon();
    readonly Label _boostersCounter = new Heading(), _adBoostersCounter = new Heading();
    readonly UiComponent _adOffer;

    /// <param name="introduction">Tells what is on offer.</param>
    private protected BoosterOfferPopup(UiComponent introduction)
    {
        Add(new PopupWindow
        {
            Content = [_title, _closeButton],
            Rows =
            [
                introduction,
                new Row
                {
                    Place = Place.TopBar(OffersHeight),
                    Spacing = OfferSpacing,
                    Children = [NewOffer(_iconImage, _boostersCounter, _goldButton), _adOffer = NewOffer(_adIconImage, _adBoostersCounter, _adButton)],
                },
            ],
        });
    }

    static Card NewOffer(Image icon, Label counter, Button button)
    {
        icon.Place = Place.Centre(IconSize, IconSize);
        button.Place = Place.Bottom(OfferPadding, ButtonSize);
        return new()
        {
            Place = Place.Centre(ButtonSize.X + 2 * OfferPadding, OffersHeight),
            Children = [new Row { Place = Place.TopBar(IconSize, 18), Children = [icon, counter] }, button],
        };
    }
}
