using Engine.Interface;
using Kesh.Store.Purchases.Ui.Components;
using Look;
using UI.Popups;
using UI.Screens;

namespace UI.Components.LoseLevel;

partial class LoseLevelScreenBase
{
    /// <summary>The distance between the window's sides and its content.</summary>
    private protected const float Sides = 44;

    /// <summary>The space between the window and the offer below it, and the height of the offer.</summary>
    const float OfferGap = 48, OfferHeight = 332;

    private protected readonly AdRewardButton _adButton = new(new ButtonText { Key = "Advertisement.Watch" });
    private protected readonly GoldButton _goldButton = new() { With = [new ReadingTime()] };

    readonly TitleRibbon _ribbon = new() { Style = ColorStyleType.Hard };
    readonly Button _closeButton = new CloseButton();
    readonly Remains _remains = new() { Place = Place.TopBar(Remains.Height, 98, Sides) };
    readonly PurchaseWaitWindowController _waitWindow = new PurchaseWaitWindowWithAnimations();
    readonly OfferWindowControllerLoseScreen _offerWindow;
    PopupWindow? _window;

    private protected LoseLevelScreenBase() => _offerWindow = new(_waitWindow) { Place = Place.Bottom(-OfferGap - OfferHeight, Popup.Width, OfferHeight) };

    /// <param name="height">The height of the window.</param>
    /// <param name="ways">The elements that offer to continue the level.</param>
    private protected void AddWindow(float height, params UiComponent[] ways) => Add(
        _window = new(height)
        {
            Content =
            [
                _ribbon,
                _closeButton,
                _remains,
                .. ways,
                new LossPreview { Place = Place.BottomBar(50, 38, Sides) },
                _offerWindow,
            ],
        },
        new ResourcePanel { ShowCoins = true },
        _waitWindow);
}
