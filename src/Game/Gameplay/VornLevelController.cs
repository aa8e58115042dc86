using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Level;
using Gameplay.Level.Revedo.View;
using Gameplay.Sequence;
using Gameplay.Tutorials;
using Kesh.Infrastructure.Core;
using Kesh.Infrastructure.Loading;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using PelkoCombo;
using Services;
using Services.Ads;
using Services.Profile;
using UI;
using UI.Popups;
using UI.Screens;

namespace Gameplay;

/// <summary>Runs the levels of the game one after the other.</summary>
public sealed partial class VornLevelController : LevelController
{
    /// <summary>Enters the next level, by way of the home screen if that is due.</summary>
    public void StartGame() => Enter(new VornInitGameSequence());

    /// <summary>Enters the current level again, without the home screen.</summary>
    public void RunCurrentLevel()
    {
        // Blocked until the level has started, as a quick player could clear the board before anything detects the win.
        Data.Gameplay.Core.BlockArrowInput = true;
        Enter(new RunLevelGameSequence());
    }

    public override InitGameSequence GetInitGameSequence() => new VornInitGameSequence();
    public override GameSequence GetWinSequence() => new WinGameSequence();
    public override GameSequence GetLoseSequence() => new LoseGameSequence();
    public override GameSequence GetLeaveSequence() => new LeaveGameSequence();
    public override GameSequence GetReviveSequence() => new ReviveGameSequence();
    public override GameSequence GetDebugSequence() => new DebugGameSequence();

    public override void DeInitData() { }

    public override void InitData() => ServiceLocator.Debug?.OnDebugMenuClose = restart => Playing?.OnDebugMenuClose(restart);

    public override void RegisterServices()
    {
        LocalServiceContainer.Register(new Pool());
        var screens = LocalServiceContainer.Register(new UiService());
        // Beginners have no home screen yet, and may not know the other keys.
        App.Current.Pointer.CanLeaveFullScreen = () => screens.TopPanelName == ScreenNames.HomeScreen || !UIUtility.CanShowHomeScreen();
        LocalServiceContainer.Register(new TimeScale());
        LocalServiceContainer.Register(new PauseService());
        LocalServiceContainer.Register(new PlaneRaycastService());
        LocalServiceContainer.Register(new Services.Analytics.AnalyticsService());
        LocalServiceContainer.Register(new TutorialElementReferencesService());
        LocalServiceContainer.Register(new RewardedStateService());
        LocalServiceContainer.Register(new LoseConditionsController());
        LocalServiceContainer.Register(new ProfileDisplayService());
        LocalServiceContainer.Register(new ProfileAvatarUnlockService());
        LocalServiceContainer.Register(new LocalizationService());
        LocalServiceContainer.Register(new TapEffectService());
        LocalServiceContainer.Register(new ComboComponentsProvider());
        LocalServiceContainer.Register(new ComboController());
        LocalServiceContainer.Register(new RiruvuCollisionFeedbackService(Data.Configs.Visual, ServiceLocator.Pool));
        if (Data.Configs.RoadMap.Enable)
            RegisterStars();
        LocalServiceContainer.Register(new PurchaseAnalytics());
        ServiceLocator.PurchaseService.ServicesReady();
    }

    protected override void OnWin() => Run(
        GetWinSequence(),
        (GameSequenceTags.LevelController, this),
        (GameSequenceTags.LevelResult, CreateLevelResult(GameMode.Win)));

    protected override void OnLevelStartFailed() => StartAgainWhenAsked().Forget();

    async Task StartAgainWhenAsked()
    {
        // The loading screen would hide the popup, as it stays until a level has been loaded.
        App.Current.World.Find<SceneLoader>()?.Close();
        await ServiceLocator.UI.ShowAndWaitCloseAsync<NoLevelPopup>(ScreenNames.NoLevelPopup);
        StartGame();
    }

    /// <summary>
    /// Registers the stars of the level. Each counted tap on a blocked arrow costs one, except during a tutorial that hides them.
    /// </summary>
    static void RegisterStars()
    {
        var stars = new StarsScore();
        ServiceLocator.RiruvuLevelController.OnLockedClick += () =>
        {
            if (Data.Gameplay.Core.GameMode == GameMode.Tutorial)
                return;
            stars.OnLockedArrowClicked();
            // A resumed level begins with these stars.
            Data.Meta.RemainingLevelScore.Value = stars.CurrentValue;
        };
        LocalServiceContainer.Register<IScore>(stars);
    }

    static LevelCompletionArgs CreateLevelResult(GameMode mode)
    {
        var (meta, map) = (Data.Meta, ServiceLocator.RoadMapService);
        var newestLevel = meta.CurrentLevel.Value;
        var isReplay = map.IsReplayLevel();
        var playedLevel = isReplay ? map.GetRoadMapCurrentLevel() : newestLevel;
        var starsBefore = meta.RoadMapData.GetCountStars(playedLevel);
        var movesOrSecondsLeft = meta.RemainingLevelValue.Value;
        var difficulty = LevelService.GetCurrentDifficulty();
        var gold = Data.Configs.Core.GetLevelRewardByLevelDifficulty(difficulty);
        return new(mode, meta.CurrentLevelIndex.Value, newestLevel, difficulty, IsFirstCompletion: !isReplay, starsBefore, movesOrSecondsLeft, gold);
    }
}
