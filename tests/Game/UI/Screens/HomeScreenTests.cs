using DataStorage;
using Driver;
using Engine;
using GameTests.UI.Components;
using Kesh.Services;
using LavaQuestEventUI;
using Look;
using Services;
using UI;
using UI.Components;
using UI.Controllers.Profile;
using UI.Screens;

namespace GameTests.UI.Screens;

public sealed class HomeScreenTests : IDisposable
{
    readonly GameDriver _game = new GameDriver(1080, 1920).WithScreens();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(true, 0, false)]
    [InlineData(false, 0, true)]
    public async Task ThePlayButtonStartsTheLevelIfThePlayerHasAHeart(bool needsHearts, int hearts, bool closes)
    {
        Data.Configs.Heart.InitWithRemote($$"""{"EnableHearts": {{(needsHearts ? "true" : "false")}}}""");
        Data.Meta.HeartsAmount.Value = hearts;
        var home = await Show();
        var closed = 0;
        home.OnClose += () => closed++;
        _game.Click(PlayButtonOf(home));
        Assert.Equal(closes ? 1 : 0, closed);
        Assert.Equal(closes ? "" : ScreenNames.BuyHeartPopup, ServiceLocator.UI.TopPanelName);
        Assert.Equal(hearts, Data.Meta.HeartsAmount.Value);

        _game.Run(0.3f);
        Assert.Equal(closes, home.IsGone());
    }

    [Fact]
    public async Task ThePlayButtonDescribesTheSelectedLevel()
    {
        Data.Configs.Levels.InitWithRemote("""{"Levels": [{}, {"LoseCondition": "Time"}, {}, {"LoseCondition": "Time"}]}""");
        _game.AtLevel(4);
        Data.Meta.RoadMapData.SetCurrentLevelData(3, loopedIndex: 2, poolOrder: 0, LevelSource.UsualLevels);
        Data.Meta.RoadMapData.TryUpdateCountStars(3, 1, out _);
        // Adds the levels 1 and 2 with all stars.
        Data.Meta.RoadMapData.LoadWonLevels(upTo: 2);
        Data.Meta.RoadMapData.SetCurrentLevel(4);
        var home = await Show();
        Assert.Equal(Fill("{HomeScreen.Play}, {PopUp.Pause.Level 4}, clock"), Seen());
        Data.Meta.RoadMapData.SetCurrentLevel(3);
        // Level 3 was won with one star. The icon "again" is only for levels that can still give more stars.
        Assert.Equal(Fill("{HomeScreen.Replay}, {PopUp.Pause.Level 3}, again"), Seen());
        // After a second `Init`, as in the developers' menu, each selection must be handled only once, and the play button must
        // still work.
        home.Init();
        Data.Meta.RoadMapData.SetCurrentLevel(2);
        Assert.Equal(Fill("{HomeScreen.Replay}, {PopUp.Pause.Level 2}, clock"), Seen());
        Assert.Equal(ScreenNames.ReplayLevelPopup, _game.ScreenOpenedBy(() => _game.Click(PlayButtonOf(home))));

        home.Close();
        Data.Meta.RoadMapData.SetCurrentLevel(3);
        Assert.Equal(Fill("{HomeScreen.Replay}, {PopUp.Pause.Level 2}, clock"), Seen());

        string Seen()
        {
            var button = PlayButtonOf(home);
            return $"{button.ActionText.Text}, {button.Level.Text}{(button.Clock.Active ? ", clock" : "")}{(button.Again.Active ? ", again" : "")}";
        }
    }

    [Fact]
    public async Task FeaturesGetTheirContainersAndTheEventsOfTheHomeScreen()
    {
        var calls = new List<string>();
        GlobalServiceContainer.Register(Recorded.Make<ILavaEventUIHelper>(calls));
        // The registration has initialised the service.
        calls.Clear();
        var home = await Show();
        Assert.Equal([nameof(ILavaEventUIHelper.OnShownLobbyScreen)], calls);
        Assert.Equal("WinStreakPlace", home.GetWidgetContainer("WinStreakPlace")!.Object.Name);
        Assert.Equal("PiggyBankWidget", home.GetWidgetParent("PiggyBankWidget")!.Object.Name);

        using var errors = new LogRecorder(LogLevel.Error);
        // There is no such widget. Only one of the two methods reports that.
        Assert.Null(home.GetWidgetParent("RoadMap"));
        Assert.Empty(errors.Lines);
        Assert.Null(home.GetWidgetContainer("RoadMap"));
        Assert.Equal(["[UI]: No widget container 'RoadMap' found in HomeScreen"], errors.Lines);

        calls.Clear();
        home.OnClose += () => calls.Add("closed");
        home.Close();
        Assert.Equal(["closed", nameof(ILavaEventUIHelper.OnHideLobbyScreen)], calls);
    }

    [Fact]
    public async Task AHomeScreenClosedWhileFadingInIsNeverReportedAsShown()
    {
        var calls = new List<string>();
        GlobalServiceContainer.Register(Recorded.Make<ILavaEventUIHelper>(calls));
        var home = await ServiceLocator.UI.Show<HomeScreen>(ScreenNames.HomeScreen);
        _game.Run(0.1f);
        home.Close();
        _game.Run(0.5f);
        Assert.DoesNotContain(nameof(ILavaEventUIHelper.OnShownLobbyScreen), calls);
    }

    [Fact]
    public async Task ThePortraitOpensTheProfileOnceEvenAfterSeveralInits()
    {
        var home = await Show();
        Data.Meta.CurrentLevel.Value = Data.Configs.Profile.UnlockLevel;
        home.Init();
        home.Init();
        _game.Step();
        var (panel, hearts) = (home.Object.Find<ProfilePanel>()!, home.Object.Find<HeartsCounterComponent>()!);
        // The hearts make room for the portrait at their left.
        Assert.True(hearts.Rect.Middle.X - hearts.Rect.Width / 2 > panel.Rect.Middle.X + panel.Rect.Width / 2);
        var opened = 0;
        panel.OnClick += () => opened++;
        Data.Meta.Profile.NewBadges.Add("early-bird");
        Assert.True(panel.Object.Find<AlertDot>()!.IsRunning);
        Assert.Equal(ScreenNames.ProfilePopup, _game.ScreenOpenedBy(() => _game.Click(panel)));
        Assert.Equal(1, opened);
    }

    [Fact]
    public async Task TwoButtonsOpenTheStoreAndOneShowsTheGift()
    {
        var home = await Show();
        _game.Run(1);
        Assert.NotNull(home.StoreButton.Object.Find<AlertDot>());
        ServiceLocator.PurchaseService.PurchaseProduct("daily_gift", null);
        _game.Run(2);
        Assert.Null(home.StoreButton.Object.Find<AlertDot>());

        Assert.Equal(ScreenNames.StoreScreen, _game.ScreenOpenedBy(() => _game.Click(home.Object.Find<CoinsCounterComponent>()!)));
        Assert.Equal(ScreenNames.StoreScreen, _game.ScreenOpenedBy(() => _game.Click(home.StoreButton)));
    }

    async Task<HomeScreen> Show()
    {
        var home = await ServiceLocator.UI.Show<HomeScreen>(ScreenNames.HomeScreen);
        _game.Run(0.5f);
        return home;
    }

    static PlayLevelButtonComponent PlayButtonOf(HomeScreen home) => home.Object.Find<PlayLevelButtonComponent>()!;
}
