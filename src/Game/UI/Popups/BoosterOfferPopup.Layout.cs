using System.Numerics;
using Engine.Interface;
using Kesh.Services;
using Look;
using UI.Components;

namespace UI.Popups;

partial class BoosterOfferPopup
{
    const string BoostersCounterFormat = "x{0}";

    /// <summary>What lies above and below the introduction.</summary>
    const float Top = 140, OffersHeight = 298, OffersFromIntroduction = 28;

    const float IconSize = 84, OfferPadding = 28, OfferSpacing = 20;

    static readonly Vector2 ButtonSize = new(338, 132);

    readonly Button _closeButton = new CloseButton();
    readonly LocaleComponent _titleText;
    readonly AdRewardButton _adButton = new(new ButtonText { Key = "Advertisement.Watch" }) { Place = Place.Bottom(OfferPadding, ButtonSize) };
    readonly GoldButton _goldButton = new() { Place = Place.Bottom(OfferPadding, ButtonSize) };
    readonly Image _iconImage = NewIcon(), _adIconImage = NewIcon();
    readonly Label _boostersCounter = new Heading(), _adBoostersCounter = new Heading();
    readonly UiComponent _adOffer;

    /// <param name="introduction">Tells what is on offer, and is so high.</param>
    private protected BoosterOfferPopup(UiComponent introduction, float height)
    {
        var ribbon = new TitleRibbon();
        _titleText = ribbon.Label.Object.Add(new LocaleComponent());
        introduction.Place = Place.TopBar(height, Top, sides: Popup.Padding);
        Add(new PopupWindow(Top + height + OffersFromIntroduction + OffersHeight + Popup.Padding)
        {
            Content =
            [
                ribbon,
                introduction,
                new Row
                {
                    Place = Place.BottomBar(OffersHeight, Popup.Padding),
                    Spacing = OfferSpacing,
                    Children = [NewOffer(_iconImage, _boostersCounter, _goldButton), _adOffer = NewOffer(_adIconImage, _adBoostersCounter, _adButton)],
                },
                _closeButton,
            ],
        });
    }

    static Icon NewIcon() => new() { Place = Place.Centre(IconSize, IconSize) };

    static Card NewOffer(Image icon, Label counter, Button button) => new()
    {
        Place = Place.Centre(ButtonSize.X + 2 * OfferPadding, OffersHeight),
        Children = [new Row { Place = Place.TopBar(IconSize, 32), Children = [icon, counter] }, button],
    };
}
