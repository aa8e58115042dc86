using DataStorage;
using Driver;
using DynamicDebugMenu;
using DynamicDebugMenu.Elements;
using Engine;
using Engine.Interface;
using Engine.Windowing;
using Gameplay.Configs;
using Gameplay.Level;
using GameTests.LavaQuestEvent;
using Infrastructure.Loading;
using Kesh.Data;
using Kesh.Services;
using Kesh.Services.DebugTools;
using Kesh.Store.Purchases;
using LevelEditor;
using Look;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;
using Services;
using Services.Ads;
using Tools.Debug;
using UI;
using UI.Components;
using UI.RoadMap;

namespace GameTests.Tools;

public sealed class DebugMenuTests : IDisposable
{
    const int Level = 25;
    const string EditorRow = "Level Editor", ReloadRow = "Reload Config";

    static readonly string[] LoseScreens =
        [ScreenNames.LoseLevelUniversalScreen, ScreenNames.LoseLevelStepsScreen, ScreenNames.LoseLevelTimeScreen, ScreenNames.LoseLevelStarsScreen];

    static readonly string[] Popups =
        [ScreenNames.GiftInfiniteMovesScreen, ScreenNames.StoreScreen, ScreenNames.RateUsPopUp, ScreenNames.NoAdsOffer, ScreenNames.LavaEventSuggestStartScreen];

    readonly PlayedGame _game = new(change: static platform => platform with { IsForDevelopers = true });

    public DebugMenuTests()
    {
        Data.Meta.CurrentLevel.Value = Level;
        // The lose screen appears only while the player can still revive.
        Data.Configs.LevelReviveConfig.InitWithRemote("""{"CountRevives": 100}""");
    }

    static DDMMain? Menu => App.Current.World.Find<DDMMain>();
    static DDMPage Page => Menu!.Object.Find<DDMPage>()!;
    static string Title => Page.Object.Find<Title>()!.Text;

    /// <summary>
    /// The controls on the page, without those that open other pages, must be held or replace the configurations of this test.
    /// </summary>
    static Control[] Controls =>
    [
        .. Page.Object.FindAll<DDMElement>().Where(static row => row is not DDMSubmenu && row.Object.Find<Label>()?.Text is not (EditorRow or ReloadRow))
            .SelectMany(static row => row.Object.FindAll<Control>()).Where(static control => control is not LongPressButton and not TextField),
    ];

    public void Dispose() => _game.Dispose();

    /// <summary>The game must continue without errors after each press, wherever the menu was opened.</summary>
    [Theory]
    [InlineData("level")]
    [InlineData("home")]
    [InlineData("lost")]
    public void EveryRowOfEveryPageCanBeUsed(string situation)
    {
        var pressed = 0;
        _game.Begin();
        Open(situation, "");
        string[] pages = ["", .. Menu!.Object.FindAll<DDMSubmenu>().Select(TextOf)];
        foreach (var page in pages)
            // Opens the page again each time, as some rows close the menu.
            for (var i = 0; i < Open(situation, page).Length; i++, pressed++)
                Use(Controls[i]);
        // Fewer would mean that the test has missed pages or rows.
        Assert.True(pressed > 70, $"{pressed}");

        // No row may leave an earlier level running beside the new one. Both would count this win.
        Menu?.CloseMenu();
        // Some rows have switched advertisements on.
        Data.Meta.Ads.RewardedState.IntersEnableLevel.Value = 1000;
        GoTo("level");
        var level = Data.Meta.CurrentLevel.Value;
        Data.Gameplay.Core.OnWin();
        _game.Driver.Run(3);
        _game.GoToBoard();
        Assert.Equal(level + 1, Data.Meta.CurrentLevel.Value);
        Assert.Empty(_game.Errors);
    }

    /// <summary>Saves pictures to out/menu: each page in windows of several shapes, dark and light.</summary>
    [Fact]
    public void EveryPageCanBeReadInEveryWindow()
    {
        var faults = new List<string>();
        _game.Play();
        Open("level", "");
        foreach (var page in (string[])["", .. Menu!.Object.FindAll<DDMSubmenu>().Select(TextOf)])
        {
            using var pictures = new PictureRows();
            Open("level", page);
            foreach (var isDark in new[] { true, false })
            {
                Theme.Set(isDark);
                pictures.BeginRow();
                foreach (var (width, height) in new[] { (540, 960), (1280, 800), (900, 600), (360, 640) })
                {
                    _game.Driver.Resize(width, height);
                    _game.Driver.Run(0.5f);
                    using var picture = _game.Driver.Shot();
                    pictures.Add(picture);
                    faults.AddRange(Menu.Object.FindAll<Label>().Where(static label => label.IsCutOff).Select(label => $"{Title}, {width} x {height}: {label.Text}"));
                }
            }
            pictures.Save($"menu/{Title}");
            _game.Driver.Resize(540, 960);
        }
        Assert.Empty(faults);
    }

    /// <summary>Each press of Escape must do only one thing, even where buttons that take it overlap.</summary>
    [Fact]
    public void EscapeOpensAndClosesOnlyTheMenu()
    {
        _game.Play();
        ServiceLocator.UI.Show(ScreenNames.SettingsScreen);
        _game.Driver.Run(1);
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.SettingsScreen));
        Escape();
        Assert.NotNull(Menu);
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.SettingsScreen));

        Menu.Get<KeyboardFocus>()!.Choose(Page.Object.Find<InputField>()!);
        Escape();
        Assert.NotNull(Menu);
        Press(Page.Object.Find<Dropdown>()!);
        Escape();
        Assert.NotNull(Menu);
        Escape();
        Assert.Null(Menu);
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.SettingsScreen));

        void Escape()
        {
            _game.Driver.Press(Key.Escape);
            _game.Driver.Run(0.5f);
        }
    }

    [Fact]
    public void HoldingResetsAllProgressInANewGameWithTheReloadedConfigurations()
    {
        using var content = new EditedContent();
        content.Set("config/config_start.json", "StartGoldAmount", "777");
        _game.Play();
        ConfigUpdate.Run(content.Folder);
        var before = _game.Driver.App;
        Data.Meta.GoldAmount.Value = 5000;
        _game.Driver.Press(Key.Escape);
        _game.Driver.Step();
        Menu!.Get<KeyboardFocus>()!.Choose(Page.Object.Find<LongPressButton>()!);
        _game.Driver.App.Input.Add(new(InputKind.Key, Key: Key.Space));
        _game.Driver.Run(2.5f);
        Assert.NotSame(before, _game.Driver.App);
        RunNewGameUntil(static () => LocalServiceContainer.IsReady() && Data.Gameplay.Core.IsLevelRunning);
        Assert.Equal((1, 777), (Data.Meta.CurrentLevel.Value, Data.Meta.GoldAmount.Value));
        Assert.Empty(_game.Errors);
    }

    /// <summary>Playing levels in the editor must not change the player's progress.</summary>
    [Fact]
    public void TheLevelEditorRunsInItsOwnGameAndReturnsToThePlayers()
    {
        _game.Play();
        Data.Meta.GoldAmount.Value = 5000;
        Open("level", "");
        Press(Page.Object.FindAll<DDMButton>().Find(static row => TextOf(row) == EditorRow)!.Object.Find<PillButton>()!);
        RunNewGameUntil(static () => App.Current.World.Find<EditorDesk>() != null);
        Assert.NotEqual(5000, Data.Meta.GoldAmount.Value);
        Data.Meta.CurrentLevel.Value = 1;

        _game.Driver.Step();
        _game.Driver.Click(App.Current.World.Find<EditorBar>()!.Object.Find<SquareButton>()!);
        RunNewGameUntil(static () => LocalServiceContainer.IsReady() && ServiceLocator.UI != null);
        Assert.Equal((Level, 5000), (Data.Meta.CurrentLevel.Value, Data.Meta.GoldAmount.Value));
        Assert.Empty(_game.Errors);
    }

    /// <summary>
    /// A jump must lead to the same level as winning all levels before it. The usual levels end with number 200. After that, the 40
    /// levels of the golden pool come in several orders.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(14)]
    [InlineData(200)]
    [InlineData(201)]
    [InlineData(230)]
    [InlineData(250)]
    public void AJumpStartsTheLevelWithThisNumber(int level)
    {
        Data.Meta.CurrentLevel.Value = 1;
        var expected = LevelService.GetLevelData(level).LevelName;
        _game.Play();
        Open("level", "");
        var row = Page.Object.FindAll<DDMInputButton>()[0];
        row.InputText = $"{level}";
        Press(row.Object.Find<PillButton>()!);
        _game.GoToBoard();
        Assert.Equal((level, expected), (Data.Meta.CurrentLevel.Value, Data.Gameplay.PoolID));
        Assert.Empty(_game.Errors);
    }

    [Theory]
    [InlineData("level")]
    [InlineData("home")]
    public void AnEventCanBeStartedBeforeItsTime(string situation)
    {
        Data.Configs.EventSchedule.Change($$"""{"Events": [{"Type": "Lava", "Id": "{{LavaQuest.Id}}", "StartLevel": {{Level + 1}}, "Duration": "3d"}]}""");
        _game.Begin();
        Open(situation, "> Events");
        Assert.Contains(Page.Object.FindAll<DDMLabel>(), static row => row.Label == $"{LavaQuest.Id}: starts on level {Level + 1}");
        Press(Controls[0]);
        _game.RunUntilShown(ScreenNames.LavaEventSuggestStartScreen);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void ChangedConfigurationsApplyToTheRunningGameUnlessOneHasAMistake()
    {
        using var content = new EditedContent();
        content.Set("config/config_heart.json", "HeartCost", "77");
        content.Set("config/config_road_map.json", "CountLevels", $"{Level + 5}");
        content.Set("config/config_road_map.json", "PriceUnlock", "3");
        _game.Begin();
        GoTo("home");
        ConfigUpdate.Run(content.Folder);
        _game.Driver.Run(1);
        Assert.Equal(77, Data.Configs.Heart.HeartCost);
        Assert.Equal(Level + 5 + RoadMapService.FutureBlocksCount, App.Current.World.FindAll<RoadMapLevelBlockView>().Count);
        Assert.EndsWith("/3", App.Current.World.Find<StarsCounterComponent>()!.Object.FindAll<Label>()[0].Text);
        // The earlier levels that the stage now has can be replayed.
        Assert.Equal("level-005", LevelService.GetLevelData(5).LevelName);

        content.Set("config/config_road_map.json", "Enable", "false");
        ConfigUpdate.Run(content.Folder);
        _game.Driver.Run(1);
        Assert.Empty(App.Current.World.FindAll<RoadMapWidget>());
        Assert.Empty(App.Current.World.FindAll<StarsCounterComponent>());
        Assert.Empty(_game.Errors);

        content.Set("config/config_heart.json", "HeartCost", "88");
        content.Set("config/config_start.json", "StartGoldAmount", "-1");
        content.Set("config/config_lava_event.json", "RunConfigsLoopStartIndex", "9");
        ConfigUpdate.Run(content.Folder);
        Assert.Equal(77, Data.Configs.Heart.HeartCost);
        Assert.Equal(
            ["config/config_start.json, line 2: StartGoldAmount: -1 is not at least 0", "LavaEventConfig: lava_quest has no run 9, with which its loop should start"],
            _game.Errors);
    }

    /// <summary>Coins that don't fit into the piggy bank aren't reported.</summary>
    [Fact]
    public void ConsumablesAreSetToTheTypedValues()
    {
        var reports = new List<string>();
        LocalPublisher.Current.Events.Written += line =>
        {
            var report = JObject.Parse(line);
            if ($"{report["event"]}" is "soft_income" or "soft_outcome" or "piggybank_income")
                // The time comes first. It is followed by the event, the amount and the total before.
                reports.Add(string.Join(' ', report.Properties().Skip(1).Take(3).Select(static property => property.Value)));
        };
        _game.SetLevels("""
            "LoseCondition": "Time", "Value": 60
            """, "aAbB");
        _game.Play();
        Data.Meta.GoldAmount.Value = 500;
        Open("level", "> Consumables");
        Set("Gold", "120");
        Set("Piggy Bank Value", "1000000");
        Set("Time", "2m 5s");
        Set("Hammer", "9");
        Assert.Equal((120, 9), (Data.Meta.GoldAmount.Value, Data.Boosters.GetData(BoosterType.Hammer).Amount));
        Assert.InRange(ServiceLocator.LoseConditionsController.GetCondition(LoseConditionType.Time)!.Value, 120, 125);
        Assert.Equal(["soft_outcome 380 500", $"piggybank_income {Data.Configs.PiggyBank.CurrentInterval.Max} 0"], reports);

        static void Set(string label, string text)
        {
            var row = Page.Object.FindAll<DDMInputButton>().Single(row => TextOf(row) == label);
            row.InputText = text;
            row.Object.Find<PillButton>()!.Click();
        }
    }

    [Fact]
    public void GiftsAndOffersCanBeTakenAgainAfterAReset()
    {
        const string offerPlace = "LoseScreen";
        var gift = Data.Configs.StoreItemsConfig.AllSellableItems.Single(static item => item.ProductId == "daily_gift");
        var offers = GlobalServiceContainer.Get<OffersService>()!;
        _game.Play();
        Assert.NotNull(offers.BeginShowing(offerPlace));
        offers.OnProductShown(offerPlace);
        ServiceLocator.PurchaseService.PurchaseProduct(gift.ProductId, null);
        Assert.Equal((StoreCardsState.Cooldown, null), (StateOf(gift), offers.BeginShowing(offerPlace)));

        Open("level", "> Purchases");
        _game.Press("Reset store item history");
        _game.Press("Reset shown offers");
        Assert.Equal(StoreCardsState.Permanent, StateOf(gift));
        Assert.NotNull(offers.BeginShowing(offerPlace));

        static StoreCardsState StateOf(SellableItemData item) => ServiceLocator.PurchaseService.GetCardsState(item).State;
    }

    [Fact]
    public void AdvertisementsStayAsSwitchedInLaterLevels()
    {
        var state = Data.Meta.Ads.RewardedState;
        var service = new RewardedStateService();
        _game.Play();
        Assert.Equal((false, true, true), (state.InterstitialsEnabled.Value, state.ReviveForRewardEnabled.Value, state.AdHeartsEnabled.Value));
        Open("level", "> Rewardeds");
        foreach (var label in (string[])["Interstitials Enabled", "Revive For Reward", "Ad Hearts Enabled"])
            Press(Page.Object.FindAll<DDMCheckbox>().Single(row => TextOf(row) == label).Object.Find<Checkbox>()!);
        Data.Meta.CurrentLevel.Value++;
        // The next start of the game determines the levels that aren't set.
        service.Init();
        service.DeInit();
        Assert.Equal((true, false, false), (state.InterstitialsEnabled.Value, state.ReviveForRewardEnabled.Value, state.AdHeartsEnabled.Value));
    }

    [Theory]
    [InlineData("> Tutorials", "Disable Tutorial")]
    [InlineData("", "Win Quest With Bots")]
    public void TutorialsAndTheEndOfQuestsHaveSwitches(string page, string label)
    {
        var before = (Data.Debug.DisableTutorial.Value, Data.Debug.WinWithBots.Value);
        _game.Play();
        Open("level", page);
        Press(Page.Object.FindAll<DDMCheckbox>().Single(row => TextOf(row) == label).Object.Find<Checkbox>()!);
        Assert.NotEqual(before, (Data.Debug.DisableTutorial.Value, Data.Debug.WinWithBots.Value));
    }

    /// <param name="category">The only category that is ticked; null for none.</param>
    /// <param name="expected">The beginning of a line that only this category has.</param>
    [Theory]
    [InlineData(null, null)]
    [InlineData("Application flow", "WinGameSequence: ")]
    [InlineData("Analytics", "{\"time\":")]
    [InlineData("Event schedule", "Dispatching global event: Win")]
    [InlineData("Purchases", "IAP ProcessPurchase gold_handful")]
    public void TheConsoleShowsTheCategoriesThatAreTicked(string? category, string? expected)
    {
        _game.Play();
        Open("level", "> Console Filter");
        foreach (var row in Page.Object.FindAll<DDMCheckbox>())
            if (TextOf(row) == category)
                Press(row.Object.Find<Checkbox>()!);
        Menu!.CloseMenu();

        using var log = new LogRecorder();
        LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
        ServiceLocator.PurchaseService.PurchaseProduct("gold_handful", null);
        Data.Gameplay.Core.OnWin();
        _game.Driver.Run(5);
        string[] beginnings = ["WinGameSequence: ", "{\"time\":", "Dispatching global event: Win", "IAP ProcessPurchase gold_handful"];
        Assert.Equal(expected == null ? [] : [expected], beginnings.Where(beginning => log.Lines.Any(line => line.Contains(beginning))));
        Assert.DoesNotContain(log.Lines, static line => line.Contains("quantity"));     // a part of each receipt
    }

    [Fact]
    public void TheSolverTapsAllFreeArrowsInTurn()
    {
        Data.Debug.ButtonCompletedLevel.Value = true;       // shows the button "Solve"
        // Only C is free at first, and no move is left for a tap on a blocked arrow.
        _game.SetLevels(extraMoves: 0, "aAbBcC");
        _game.Play();
        _game.Press("Solve");
        Assert.True(_game.Driver.RunUntil(static () => Data.Meta.CurrentLevel.Value == Level + 1));
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void TheMenuButtonCanBeDraggedAndClicked()
    {
        _game.Play();
        var ui = App.Current.World.Find<DebugMenuButtonUi>()!;
        var button = ui.Object.Find<PillButton>()!;
        _game.Driver.Drag(button, new(-100, 200));
        Assert.Null(Menu);
        Assert.Equal(GameDriver.MiddleOf(button), new(PelkoData.Debug.MenuButtonX.Value, PelkoData.Debug.MenuButtonY.Value));
        _game.Driver.Click(button);
        Assert.NotNull(Menu);

        Open("level", "> Marketing");
        Press(Page.Object.Find<Checkbox>()!);
        Menu.CloseMenu();
        _game.Driver.Run(0.5f);
        Assert.False(button.Object.IsActiveInTree);
        _game.Driver.Press(Key.Escape);
        Assert.NotNull(Menu);
    }

    /// <summary>
    /// Runs the game that has replaced the first one. Its start is awaited in real time, as it loads data on another thread.
    /// </summary>
    void RunNewGameUntil(Func<bool> condition)
    {
        PelkoKitInit.WarmedUp.Wait();
        Assert.True(_game.Driver.RunUntil(condition));
    }

    /// <summary>
    /// Opens the menu in this situation unless it is already open, and then this page. The first page has no name. Returns the
    /// page's controls.
    /// </summary>
    Control[] Open(string situation, string page)
    {
        if (Menu == null)
        {
            GoTo(situation);
            _game.Driver.Run(0.5f);
            _game.Driver.Press(Key.Escape);
        }
        while (Title != "Main menu")
            Menu!.BackMenu();
        if (page.Length > 0)
            Press(Menu!.Object.FindAll<DDMSubmenu>().First(row => TextOf(row) == page).Object.Find<Button>()!);
        return Controls;
    }

    /// <summary>Closes open popups, and goes to the board ("level"), the home screen ("home") or a lose screen ("lost").</summary>
    void GoTo(string situation)
    {
        Data.Meta.HeartsAmount.Value = 5;
        ServiceLocator.UI.Canvas.Enabled = true;
        PelkoKit.changeLanguage("en");
        foreach (var popup in Popups)
            ServiceLocator.UI.Hide(popup);
        if (situation == "home" && ServiceLocator.UI.IsShown(ScreenNames.HomeScreen))
            return;
        if (LoseScreens.Any(ServiceLocator.UI.IsShown))
        {
            if (situation == "lost")
                return;
            _game.Press<CloseButton>();
            if (ServiceLocator.UI.IsShown(ScreenNames.ConfirmLosingPopup))
                _game.Press(ServiceLocator.Localization.GetLocalizedString("Confirm.GiveUp"));
            _game.Driver.Run(3);
        }
        _game.GoToBoard();
        if (situation == "lost")
        {
            Data.Gameplay.Core.OnLoseNoMoves();
            _game.RunUntilShown(LoseScreens);
        }
        if (situation == "home")
        {
            Data.Gameplay.Core.ExitGame(restart: false);
            _game.RunUntilShown(ScreenNames.HomeScreen);
        }
        _game.Driver.Run(1);
    }

    void Use(Control control)
    {
        Press(control);
        if (control is Dropdown { IsOpen: true })
        {
            _game.Driver.Press(Key.Down);
            _game.Driver.Press(Key.Enter);
        }
        _game.Driver.Run(0.5f);
    }

    void Press(Control control)
    {
        Menu!.Get<KeyboardFocus>()!.Choose(control);
        _game.Driver.Press(control is Slider ? Key.Right : Key.Enter);
        _game.Driver.Step();
    }

    static string TextOf(Component row) => row.Object.Find<Label>()!.Text;
}
