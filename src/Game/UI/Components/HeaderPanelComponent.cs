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
    const float Left = 54, CountersY = 82, BetweenCounters = 50;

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

    /// <summary>
    /// Whether the counters are beside the settings button, and not in the middle. Can be set for a header without the button, so that
    /// its counters are where they are in the header that it replaces.
    /// </summary>
    public bool IsBesideSettings { get => field || _settingsButton.Active; set; }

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

    /// <summary>Activates the header and fades it in, also while it is still fading out.</summary>
    public void FadeIn()
    {
        if (Active)
            _fadeGroup.FadeTo(1);
        else
            Active = true;
    }

    /// <summary>Fades the header out, and then deactivates it.</summary>
    public void FadeOut() => _fadeGroup.FadeTo(0).OnComplete(() => Active = false);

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
        // Without hearts, the coins keep their place beside the settings button.
        var width = _heartsCounter.Rect.Width + BetweenCounters + _coinsCounter.Rect.Width;
        (_counters.Place, _counters.Align) = IsBesideSettings
            ? (Place.At(Left + birdWidth, CountersY, width, CounterPill.Height), Align.Right)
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
