using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using FeaturePreview;
using Gameplay.Configs;
using Gameplay.Level;
using GameTests.LavaQuestEvent;
using Infrastructure.JsonLevel;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;
using Kesh.Services.Ui;
using Look;
using PelkoPiggyBank;
using PelkoWinStreak;
using PelkoWinStreak.View;
using Services;
using UI;
using UI.Components.Boosters;
using UI.Components.LoseLevel;
using UI.Controllers.Profile;
using UI.Popups;
using UI.RoadMap;
using UI.Screens;

namespace GameTests.UI.Screens;

/// <summary>Opens any screen of the game with all of its content.</summary>
static class FilledScreens
{
    /// <summary>A board for <see cref="DrawnLevel"/>, in which each arrow is a letter, with a capital for its head.</summary>
    const string Board = """
        aaA.bB
        .Cccd.
        eeEDdd
        """;

    /// <summary>Sets up the screens that are empty unless their caller fills them.</summary>
    static readonly Dictionary<string, Action<GameDriver, SceneObject>> Fillers = new()
    {
        [ScreenNames.GameScreen] = GiveBoosters,
        [ScreenNames.BuyBoosterPopup] = (_, screen) => screen.Get<BuyBoosterPopup>()!.Setup(BoosterType.Magnet),
        [ScreenNames.UnlockBoosterPopup] = (_, screen) => screen.Get<UnlockBoosterPopup>()!.Setup(BoosterType.Guidelines),
        [ScreenNames.AdditionalRevivePopup] = (_, screen) =>
            screen.Get<AdditionalRevivePopup>()!.Setup(ServiceLocator.LoseConditionsController.GetCondition(LoseConditionType.Steps)!, onBought: null),
        [ScreenNames.BuyHeartPopup] = (_, _) => Data.Meta.HeartsAmount.Value = 1,
        [ScreenNames.FeaturePreviewPopup] = (game, screen) => Demonstrate(game, screen.Get<FeaturePreviewPopup>()!),
        [ScreenNames.HomeScreen] = (_, screen) => ServiceLocator.RoadMapService.Init(screen.Get<HomeScreen>()!.RoadMapParent, withAnimation: false),
        [ScreenNames.LoadingScreen] = (_, screen) => screen.Get<LoadingScreen>()!.SetTimeLife(100),
        [ScreenNames.ProfilePopup] = (_, _) => GiveProfile(),
        [ScreenNames.ProfileBadgePopup] = (_, screen) => screen.Get<ProfileBadgePopupController>()!.Setup(0),
        [ScreenNames.ReplayLevelPopup] = (_, screen) => screen.Get<ReplayLevelPopup>()!.UpdateView(level: 12, stars: 2),
        [ScreenNames.WarningScreen] = (_, screen) => screen.Get<WarningScreen>()!.Setup("Purchase.Deferred"),
        [ScreenNames.WinScreen2] = Celebrate,
        [PelkoPiggyBank.Constants.SCREEN_NAME] = (_, screen) =>
            screen.Get<IPiggyBankScreen>()!.Construct(GlobalServiceContainer.Get<PiggyBankService>()!, GlobalServiceContainer.Get<PiggyBankAnalytics>()!),
        [PelkoWinStreak.Constants.SCREEN_NAME] = (_, screen) => screen.Get<IWinStreakView>()!.Init(1204, isNewRecord: true),
        [PelkoWinStreak.Constants.LOSE_SCREEN_NAME] = (_, screen) => screen.Get<IWinStreakView>()!.Init(6, isNewRecord: false),
        [ScreenNames.LoseLevelStepsScreen] = Lose(LoseConditionType.Steps),
        [ScreenNames.LoseLevelTimeScreen] = Lose(LoseConditionType.Time),
        [ScreenNames.LoseLevelStarsScreen] = Lose(LoseConditionType.Stars),
        [ScreenNames.LoseLevelUniversalScreen] = Lose(LoseConditionType.Steps),
    };

    /// <summary>Sets up the state that a screen needs before it can open.</summary>
    static readonly Dictionary<string, Action> Preparations = new()
    {
        [PelkoPiggyBank.Constants.SCREEN_NAME] = static () => new PlayerPrefsBool("PiggyBank.Explained", false).Value = true,
        [ScreenNames.LavaEventSuggestStartScreen] = () => LavaQuest.Invite(),
        [ScreenNames.LavaEventMatchmakingScreen] = () => LavaQuest.Begin(),
        [ScreenNames.LavaEventInfoScreen] = () => LavaQuest.Begin(),
        [ScreenNames.LavaEventProgressScreen] = () =>
        {
            LavaQuest.Begin();
            LavaQuest.Helper.OnUserSeenGrandPrize();
            LavaQuest.Win(3);
            LavaQuest.Service.OnUserSeenStepProgress(3);
        },
        [ScreenNames.LavaEventLoseScreen] = () =>
        {
            LavaQuest.Begin();
            LavaQuest.Lose();
        },
        [ScreenNames.LavaEventWinScreen] = () =>
        {
            LavaQuest.Begin();
            LavaQuest.Win(7);       // all steps
        },
        [ScreenNames.LoseLevelStepsScreen] = PutAllAtStake,
        [ScreenNames.LoseLevelUniversalScreen] = PutAllAtStake,
        [ScreenNames.ConfirmLosingPopup] = PutAllAtStake,
        [ScreenNames.ConfirmOtherLevelPopup] = () => Data.Meta.LevelInProgress.Value = 128,
    };

    /// <summary>Opens a screen. Needs a new game for each.</summary>
    public static async Task<SceneObject> Open(BoardGame board, string key)
    {
        board.Play(Board);
        var game = board.Driver;
        GiveProgress();
        game.App.World.Add(new Canvas { SortingOrder = -1, Children = [new Ground()] });
        game.Step(); // the store answers with its prices
        Preparations.GetValueOrDefault(key)?.Invoke();
        var screen = (await ServiceLocator.UI.Show<IScreenController>(key)).SceneObject;
        Fillers.GetValueOrDefault(key)?.Invoke(game, screen);
        game.Run(1);
        return screen;
    }

    static void Demonstrate(GameDriver game, FeaturePreviewPopup popup)
    {
        Data.Configs.FeaturePreviewConfig.TryResolve("Blade", out var pair);
        var level = LevelService.PreloadLevel(pair!.FeatureLevelName).Result!.Get<JsonGameLevelData>()!.jsonString;
        popup.Show(new SharedPreviewScenario(LevelFile.Read(pair.FeatureLevelName, level)), pair);
        game.Run(2);
    }

    /// <summary>Sets the progress of a player at the end of a stage.</summary>
    static void GiveProgress()
    {
        const int ReachedLevel = 19;
        Data.Meta.CurrentLevel.Value = ReachedLevel;
        Data.Meta.GoldAmount.Value = 1040;
        Data.Meta.GoldNotCollected.Value = 20;
        Data.Meta.Profile.Name.Value = "Ada";
        Data.Meta.Profile.SelectedIconID.Value = "kingfisher";
        Data.Meta.RoadMapData.Load(ServiceLocator.RoadMapService.GetStartLevel(ReachedLevel), ReachedLevel);
        Data.Meta.RoadMapData.SetCurrentLevel(ReachedLevel);
    }

    static void GiveProfile()
    {
        var profile = Data.Meta.Profile;
        profile.SelectedFrameID.Value = "laurel";
        profile.SelectedBadgesID.Value = ["first-flight", "golden-quill", ""];
    }

    static void GiveBoosters(GameDriver game, SceneObject screen)
    {
        // The amounts differ, and of the first type there is none.
        foreach (var booster in Data.Configs.Boosters.Items)
            Data.Boosters.Data.Add(new(booster.Type, (int)booster.Type - 1, Visible: true, Unlocked: true, UnlockLevel: 1));
        _ = new BoostersPresenter(screen.Get<GameScreen>()!, Data.Configs.Boosters, Data.Boosters);
    }

    static void Celebrate(GameDriver game, SceneObject screen)
    {
        screen.Get<WinScreen>()!.Initialize(2, piggyBankReward: 20);
        game.Run(2);
    }

    /// <summary>Gives the player everything that can be lost with a level: a heart, a long streak and a quest.</summary>
    static void PutAllAtStake()
    {
        Data.Meta.CurrentLevel.Value = 40;
        Data.Configs.WinStreakConfig.InitWithRemote("""{"Enabled": true}""");
        GlobalServiceContainer.Get<WinStreak>()!.Change(12);
        LavaQuest.Begin();
        LocalServiceContainer.Register<IScore>(new StarsScore()).Change(-1);
    }

    /// <summary>Fills a lose screen. The records for the conditions differ only in their names, so one serves for all.</summary>
    static Action<GameDriver, SceneObject> Lose(LoseConditionType condition) => (_, screen) =>
        screen.Get<ILoseLevelScreen>()!.Init(
            new LoseLevelStepsData(RiruvuLeft: 5, AdsPlacement: "", RevivePrice: 12_900, ViewVariants.All, condition, new(GoldValue: 5, AdsValue: 3)));

    /// <summary>Returns the keys of all screens and popups of the game.</summary>
    public static string[] Keys()
    {
        using var game = new GameDriver().WithServices();
        return [.. game.App.Catalogue.TemplateKeys.Where(key => key.Contains("Screens/") && game.App.Catalogue.Build(key).Get<IScreenController>() != null)];
    }
}
