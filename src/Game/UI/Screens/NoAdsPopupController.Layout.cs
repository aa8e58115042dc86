using Engine.Interface;
using Kesh.Store.Purchases.Ui;
using Kesh.Store.Purchases.Ui.Components;
using Look;
using Services.Ads;
using UI.Popups;
using UI.Store;

namespace UI.Screens;

partial class NoAdsPopupController
{
    const float SignSize = 66, RewardSize = 50, TextSize = 42, Spacing = 10;

    readonly Button _closeButton = new CloseButton();
    readonly OfferHalfCard _cardNoAds = new(new Icon("no-ads", SignSize), new Heading { Key = "NoAds.Only", FontSize = TextSize });
    readonly OfferHalfCard _cardNoAdsBundle = new(new Icon("no-ads", SignSize), new Heading("+") { FontSize = TextSize });
    readonly PurchaseWaitWindowController _waitWindow = new PurchaseWaitWindowWithAnimations();

    public NoAdsPopupController()
    {
        Add(new PopupWindow
        {
            HasLake = true,
            Content = [new TitleRibbon { Key = "Store.NoAds" }, _closeButton],
            Rows =
            [
                new PictureRow(new LevelAfterLevel()),
                new VerticalList
                {
                    Place = Place.TopBar(0),
                    With = [new ContentFitter()],
                    Children = [new Sentence { Key = "NoAds.Description" }, new Sentence { Key = "NoAds.Videos", Tone = Tone.Text2 }],
                },
                OfferHalf.Pair(_cardNoAds, _cardNoAdsBundle),
            ],
        }, _waitWindow);
    }

    /// <summary>Sells one of the two.</summary>
    sealed class OfferHalfCard : StoreCardBaseController
    {
        public OfferHalfCard(params UiComponent[] content) : base(new PriceButton())
        {
            var offer = new OfferHalf(PurchaseButton, content);
            Place = Place.Centre(offer.Rect.Size);
            Content = offer.Content;
            Content.Spacing = Spacing;
            Add(offer);
        }

        /// <inheritdoc cref="OfferHalf.Content"/>
        public Row Content { get; }
    }
}
