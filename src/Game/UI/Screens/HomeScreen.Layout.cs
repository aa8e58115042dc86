using Engine.Interface;
using LavaQuestEventUI.Components;
using Look;
using Services.Ads;
using UI.Components;
using UI.Controllers.Profile;

namespace UI.Screens;

partial class HomeScreen
{
    const float LeftWidgets = 52, RightWidgets = 880, WidgetsY = 700, BetweenWidgets = 102;

    static readonly Place WidgetPlace = Place.Centre(WidgetButton.Size, WidgetButton.Size);

    readonly CanvasGroup _canvasGroup;
    readonly PlayLevelButtonComponent _playLevelButton;
    readonly UiComponent _roadMapParent;
    readonly HeaderPanelComponent _header = new();
    readonly ProfilePanel _profilePanel = new() { Place = Place.At(52, 66, 100, 100) };
    readonly LavaEventLobbyButtonComponent _lavaEventLobbyButton;
    readonly StoreButton _storeButton;
    readonly StarsCounterComponent _starsCounter;
    readonly TooltipText _tooltip = new();

    public HomeScreen()
    {
        var fade = Object.Add(new ScreenFadeOut());
        (_canvasGroup, FadeDuration) = (fade.Group, ScreenFadeOut.Seconds);
        Add(
            new Lake
            {
                Sways = true,
                TakesRays = true,
                Children =
                [
                    // From below the header to the shore.
                    _roadMapParent = new Area { Name = "RoadMap", Place = Place.Column(top: 190, bottom: 342) },
                    new Area
                    {
                        Place = Place.Column(),
                        Children =
                        [
                            _header,
                            _profilePanel,
                            _starsCounter = new() { Place = Place.At(54, 186, 190, CounterPill.Height) },
                            // Where there is no event, the streak takes its place.
                            new VerticalList
                            {
                                Place = Place.At(LeftWidgets, WidgetsY, WidgetButton.Size, 2 * WidgetButton.Size + BetweenWidgets),
                                Spacing = BetweenWidgets,
                                Children = [_lavaEventLobbyButton = new() { Place = WidgetPlace }, WidgetContainer("WinStreakPlace", WidgetPlace)],
                            },
                            WidgetContainer("PiggyBankWidget", Place.At(RightWidgets, WidgetsY, WidgetButton.Size, WidgetButton.Size)),
                            _tooltip,
                        ],
                    },
                ],
            },
            new Area
            {
                Place = Place.Bottom(0, Canvas.DesignWidth, 284),
                With = [new BannerRoom(26)],
                Children =
                [
                    _storeButton = new() { Place = Place.At(48, 4, 150, 204) },
                    new NoAdsButton { Place = Place.UpperRight(48, 4, 150, 204) },
                    _playLevelButton = new() { Place = Place.Top(0, PillButton.Large) },
                ],
            },
            Coins = new(_header.Coins));
    }

    /// <summary>What the player gets here flies to their counter.</summary>
    public UIParticlesFlyElement Coins { get; }

    static Area WidgetContainer(string name, Place place) => new() { Name = name, Object = { Tag = WidgetContainerTag }, Place = place };
}
