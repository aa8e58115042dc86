using System.Numerics;
using Engine.Interface;
using Engine.Text;
using LavaQuestEventUI.Components;
using Look;
using Services;
using Services.Ads;
using UI.Components;
using UI.Controllers.Profile;
using UI.RoadMap;

namespace UI.Screens;

partial class HomeScreen
{
    const float PlayRowHeight = 284, BetweenWidgets = 102, WidgetsHeight = 2 * WidgetButton.Size + BetweenWidgets;

    /// <summary>The scales of the road map, the play button and the widgets in a wide window.</summary>
    const float WideMapScale = 1.2f, WidePlayScale = 1.2f, WideWidgetScale = 1.25f;

    /// <summary>
    /// The height of the road map in a wide window, and how far the map and the widgets are above the middle there.
    /// </summary>
    const float WideMapHeight = 1476, WideMapRise = 168, WideWidgetsRise = 60;

    static readonly Vector2 StoreSize = new(150, 204);
    static readonly Place WidgetPlace = Place.Centre(WidgetButton.Size, WidgetButton.Size);

    readonly CanvasGroup _canvasGroup;
    readonly PlayLevelButtonComponent _playLevelButton;
    readonly UiComponent _roadMapParent, _stage, _playRow, _piggyBankPlace;
    readonly VerticalList _leftWidgets;
    readonly HeaderPanelComponent _header = new();
    readonly ProfilePanel _profilePanel = new();
    readonly LavaEventLobbyButtonComponent _lavaEventLobbyButton;
    readonly StoreButton _storeButton;
    readonly NoAdsButton _noAdsButton = new();
    readonly StarsCounterComponent _starsCounter = new() { Button = { Interactable = true }, With = [new StarsCounterVisibility()] };
    readonly TooltipText _tooltip = new();

    public HomeScreen()
    {
        var fade = Object.Add(new ScreenFadeOut());
        (_canvasGroup, FadeDuration) = (fade.Group, ScreenFadeOut.Seconds);
        Object.Add(new WindowShape(Arrange));
        Add(
            new Lake
            {
                Sways = true,
                TakesRays = true,
                Children =
                [
                    _roadMapParent = new Area { Name = "RoadMap" },
                    _header,
                    _stage = new Area
                    {
                        Children =
                        [
                            _profilePanel,
                            _starsCounter,
                            // The win streak takes the place of the event if there is none.
                            _leftWidgets = new()
                            {
                                Spacing = BetweenWidgets,
                                Children = [_lavaEventLobbyButton = new() { Place = WidgetPlace }, WidgetContainer("WinStreakPlace")],
                            },
                            _piggyBankPlace = WidgetContainer("PiggyBankWidget"),
                        ],
                    },
                    _tooltip,
                ],
            },
            new Area
            {
                With = [new BannerRoom(rise: 26)],
                Children = [_playRow = new Area { Children = [_storeButton = new(), _noAdsButton, _playLevelButton = new() { Place = Place.Top(0, PillButton.Large) }] }],
            },
            Coins = new(_header.Coins));
        _playLevelButton.StateChanged += SettleMapWhilePressed;
        _starsCounter.Button.Clicked += () => Explain(_starsCounter, ServiceLocator.RoadMapService.StarsExplanation, distance: -6);
    }

    /// <summary>The coins that fly to the player's counter when they are gained on this screen.</summary>
    public UIParticlesFlyElement Coins { get; }

    static Area WidgetContainer(string name) => new() { Name = name, Object = { Tag = WidgetContainerTag }, Place = WidgetPlace };

    void Arrange(bool isWide)
    {
        _stage.Place = WindowShape.Stage;
        if (isWide)
            ArrangeAtSides();
        else
            ArrangeInColumn();
        _roadMapParent.Transform.LocalScale = new(isWide ? WideMapScale : 1);
        _leftWidgets.Transform.LocalScale = _piggyBankPlace.Transform.LocalScale = new(isWide ? WideWidgetScale : 1);
    }

    void ArrangeInColumn()
    {
        const float LeftX = 52, RightX = 880, Y = 700;
        // The map reaches from below the header down to the shore.
        _roadMapParent.Place = Place.Column(top: 190, bottom: 342);
        _profilePanel.Place = Place.At(52, 66, 100, 100);
        _starsCounter.Place = Place.At(54, 186, 230, CounterPill.Height);
        _leftWidgets.Place = Place.At(LeftX, Y, WidgetButton.Size, WidgetsHeight);
        _leftWidgets.Align = Align.Top;
        _piggyBankPlace.Place = Place.At(RightX, Y, WidgetButton.Size, WidgetButton.Size);
        PlacePlayRow(scale: 1, storeFromEnd: 48);
    }

    void ArrangeAtSides()
    {
        const float WidgetsFromEnd = WideCorners.ButtonLine - WidgetButton.Size / 2;
        _roadMapParent.Place = Place.Centre(Canvas.DesignWidth, WideMapHeight / WideMapScale, y: -WideMapRise);
        _profilePanel.Place = WideCorners.Bird;
        _starsCounter.Place = WideCorners.LowerCounter(ProfilePanel.IsOpen);
        _leftWidgets.Place = Place.Left(WidgetsFromEnd, WidgetButton.Size, WidgetsHeight, -WideWidgetsRise);
        _leftWidgets.Align = Align.Centre;
        _piggyBankPlace.Place = Place.Right(WidgetsFromEnd, WidgetButton.Size, WidgetButton.Size, -WideWidgetsRise);
        PlacePlayRow(WidePlayScale, WideCorners.ButtonLine / WidePlayScale - StoreSize.X / 2);
    }

    /// <param name="storeFromEnd">
    /// The distance of the store's button from the row's end. Like all measures within the row, it is multiplied by the scale.
    /// </param>
    void PlacePlayRow(float scale, float storeFromEnd)
    {
        // The lower edge stays in place when the row is scaled.
        _playRow.Place = Place.Bottom(0, WindowShape.StageWidth / scale, PlayRowHeight).HeldAt(0.5f, 0);
        _playRow.Transform.LocalScale = new(scale);
        _storeButton.Place = Place.At(storeFromEnd, 4, StoreSize);
        _noAdsButton.Place = Place.UpperRight(storeFromEnd, 4, StoreSize.X, StoreSize.Y);
    }
}
