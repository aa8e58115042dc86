using Engine.Interface;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Ui;
using Kesh.Store.Purchases.Ui.Components;
using Look;
using Services.Ads;
using UI.Popups;
using UI.Store;
using UI.Store.Ui;

namespace UI.Screens;

partial class NoAdsPopupController
{
    // With these sizes, a row with three rewards is as wide as the button below it.
    const float SignSize = 58, RewardSize = 46, TextSize = 37, Spacing = 7;

    readonly Button _closeButton = new CloseButton();
    readonly OfferHalfCard _cardNoAds = new(), _cardNoAdsBundle = new();
    readonly PurchaseWaitWindowController _waitWindow = new PurchaseWaitWindowWithAnimations();

    public NoAdsPopupController()
    {
        Add(new PopupWindow
        {
            HasLakeBehind = true,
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

    /// <summary>A card with one of the two offers.</summary>
    sealed class OfferHalfCard : StoreCardBaseController
    {
        readonly Row _content;

        public OfferHalfCard() : base(new PriceButton())
        {
            var offer = new OfferHalf(PurchaseButton, new Icon("no-ads", SignSize));
            Place = Place.Centre(offer.Rect.Size);
            _content = offer.Content;
            _content.Spacing = Spacing;
            Add(offer);
        }

        /// <summary>
        /// Shows all rewards but the first. That one is the removal of advertisements, for which the card already has an icon.
        /// </summary>
        public override void Init(PurchaseService service, ProductData product, SellableItemData item)
        {
            base.Init(service, product, item);
            foreach (var reward in product.Rewards.Skip(1))
                _content.Add(new Heading("+") { FontSize = TextSize }, BoosterItemPanel.InLine(reward, product.ProductId, RewardSize, new Heading { FontSize = TextSize }));
        }
    }
}
