using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using Kesh.Services.Ui;
using Look;
using UI.Components.Home;
using UI.Controllers.Profile;

namespace UI.Components;

/// <summary>
/// The panel at the upper edge of most screens, with hearts, coins and the settings button. Each screen chooses which of them it
/// shows.
/// </summary>
[Template(Key)]
public sealed class HeaderPanelComponent : UiComponent, ISubpanelController
{
    public const string Key = "SubPanels/MainHeaderPanel.prefab";
    const float Left = 54, WidthBesideSettings = 828, CountersY = 82, BetweenCounters = 50;

    /// <summary>The counters are narrower when the player's bird is beside them.</summary>
    const float HeartsWidth = 392, HeartsWidthBesideBird = 296, CoinsWidth = 386, CoinsWidthBesideBird = 330, BirdWidth = 156;

    static readonly Place PlaceWithoutSettings = Place.TopBar(CounterPill.Height, CountersY);

    readonly HeartsCounterComponent _heartsCounter = new() { Place = Place.Centre(HeartsWidth, CounterPill.Height) };
    readonly CoinsCounterComponent _coinsCounter = new() { Place = Place.Centre(CoinsWidth, CounterPill.Height) };
    readonly HorizontalList _counters;
    readonly CanvasGroup _fadeGroup = new();
    readonly SettingsButtonComponent _settingsButton = new();

    public HeaderPanelComponent()
    {
        Object.Add(_fadeGroup);
        Object.Add(new WindowShape(_ => PlaceCounters()));
        Add(_counters = new() { Spacing = BetweenCounters, Children = [_heartsCounter, _coinsCounter] }, _settingsButton);
    }

    public CoinsCounterComponent Coins => _coinsCounter;

    static bool IsBesideBird => ProfilePanel.IsOpen;

    public void Init() => Setup(showCoins: true, showHearts: true, showSettings: true);
    public void DeInit() => Setup(showCoins: false, showHearts: false, showSettings: false);

    public void Setup(bool showCoins, bool showHearts, bool showSettings)
    {
        _coinsCounter.Active = showCoins;
        _heartsCounter.Active = showHearts;
        _settingsButton.Active = showSettings;
        PlaceCounters();
    }

    protected override void OnEnabled() => _fadeGroup.FadeIn();

    void PlaceCounters()
    {
        Place = WindowShape.Stage;
        // The list would put the counters back into a row.
        _counters.Enabled = !WindowShape.IsWide;
        if (WindowShape.IsWide)
            PlaceInCorners();
        else
            PlaceInRow();
    }

    void PlaceInCorners()
    {
        _counters.Place = Place.Fill();
        _heartsCounter.Place = WideCorners.UpperCounter(IsBesideBird);
        _coinsCounter.Place = WideCorners.Coins;
        _settingsButton.Place = WideCorners.RightButton;
    }

    void PlaceInRow()
    {
        _settingsButton.Place = Place.At(928, 60, SquareButton.Size);
        var birdWidth = IsBesideBird ? BirdWidth : 0;
        (_heartsCounter.Rect.Width, _coinsCounter.Rect.Width) =
            IsBesideBird ? (HeartsWidthBesideBird, CoinsWidthBesideBird) : (HeartsWidth, CoinsWidth);
        (_counters.Place, _counters.Align) = _settingsButton.Active
            ? (Place.At(Left + birdWidth, CountersY, WidthBesideSettings - birdWidth, CounterPill.Height), Align.Left)
            : (PlaceWithoutSettings, Align.Centre);
    }

    public void SetVisible(bool visible) => Active = visible;

    public void ShowCoins() => Show(_coinsCounter.Object);
    public void ShowHearts() => Show(_heartsCounter.Object);
    public void ShowSettings() => Show(_settingsButton.Object);
    public void HideCoins() => Hide(_coinsCounter.Object);
    public void HideHearts() => Hide(_heartsCounter.Object);
    public void HideSettings() => Hide(_settingsButton.Object);

    public void Show(SceneObject part) => SetActive(part, true);
    public void Hide(SceneObject part) => SetActive(part, false);

    void SetActive(SceneObject part, bool active)
    {
        part.Active = active;
        PlaceCounters();
    }
}
