using Bots;
using DataStorage;
using Engine;
using Gameplay;
using Gameplay.Level.Revedo.Boosters;
using Infrastructure.Purchase;
using Kesh.Data;
using Kesh.Services;
using Kesh.Services.DebugTools;
using Kesh.Store.Purchases;
using LavaQuestEvent;
using LavaQuestEventUI;
using Pelko.Save;
using PelkoBanner;
using PelkoEventScheduler;
using PelkoPiggyBank;
using PelkoWinStreak;
using Services.Ads;
using Services.EventsScheduler;
using Services.InfiniteMovesBooster;
using Services.Profile;
using Tools.Debug;
using UI.RoadMap;

namespace Services;

/// <summary>Creates the services that exist as long as the game runs. All configurations must be loaded before.</summary>
public static class ServicesBootstrapper
{
    public static void Bootstrap()
    {
        RegisterGlobalServices();
        if (App.Current.Platform.IsForDevelopers)
            OpenToDevelopers();
    }

    /// <summary>Registers and initialises the services one after the other. Each can use those above it.</summary>
    static void RegisterGlobalServices()
    {
        var configs = Data.Configs;
        var purchaseProcessor = new PurchaseProcessor();
        var save = new SavePlayerPrefsService();

        GlobalServiceContainer.Create();
        // Registers the shared services, such as timers and sounds, which those of the game use.
        GlobalService.Create();
        GlobalServiceContainer.Register(new HeartsService());
        GlobalServiceContainer.Register(new InfiniteMovesService());
        var purchases = GlobalServiceContainer.Register(GamePurchaseService.Create());
        GlobalServiceContainer.Register(new PurchaseEffectsHandler(purchaseProcessor));
        GlobalServiceContainer.Register(new OffersService(purchases));
        RegisterEvents(purchaseProcessor);
        GlobalServiceContainer.Register<IAvatarImagesProviderService>(new AvatarImagesProviderService());
        GlobalServiceContainer.Register<ISaveService>(save);
        GlobalServiceContainer.Register<IBannerService>(new BannerService(configs.Banner, GlobalService.DebugLog.GetLogger(DebugLogType.ApplicationFlow), save));
        GlobalServiceContainer.Register(new RoadMapService(new RoadMapFactory()));
        var piggyBankAnalytics = new PiggyBankAnalytics(static () => Data.Meta.CurrentLevel.Value);
        GlobalServiceContainer.Register(new PiggyBankService(configs.PiggyBank, save, purchases, new PlayerStorage(), piggyBankAnalytics));
        GlobalServiceContainer.Register(piggyBankAnalytics);
        GlobalServiceContainer.Register(new FirstAdsWarning(configs.FirstAdsWarning, purchases));
        GlobalServiceContainer.Register(new WinStreak(configs.WinStreakConfig, save, new MetaDataProvider()));
        GlobalServiceContainer.Register(new AdditionalReviveService(configs.AdditionalReviveConfig));
        GlobalServiceContainer.Register(new MagnetBooster());
        // Delivers what was bought earlier but not received. The rewards need the services above.
        purchases.PurchaseProcessorReady(purchaseProcessor);
    }

    /// <summary>Registers the events, and then the scheduler that starts them.</summary>
    public static void RegisterEvents(PurchaseProcessor purchaseProcessor)
    {
        var scheduler = new RuderaDiverOruvozovUvozure(
            new ZeroriZiridiVaveRediradir(purchaseProcessor), Data.Configs.EventSchedule, Data.Events.Schedule, SystemTimeProvider.Instance);
        BindLavaEvent(scheduler, ServiceLocator.Timer);
        GlobalServiceContainer.Register<EventScheduleService>(scheduler);
    }

    static void BindLavaEvent(EventScheduleService scheduler, TimerService timer)
    {
        // The birds of the quest are shown without names.
        var bots = GlobalServiceContainer.Register<IBotsService>(new BotsService(Data.Configs.Profile.AvatarSpriteStorage.GetAllAvatarIds(), nameVariants: []));
        var container = new LavaServicesContainerAdapter();
        var keys = new GameEventsKeys(GameplayController.LOSE_LEVEL_EVENT_KEY, GameplayController.WIN_LEVEL_EVENT_KEY);
        var quest = LavaEventServiceInstaller.Install(container, scheduler, bots, timer, new LavaAnalyticsAdapter(), keys, Data.Configs.LavaEventConfig);
        LavaEventUIServiceInstaller.Install(container, bots, quest, LavaEventScreens.Actions, timer);
    }

    static void OpenToDevelopers()
    {
        InitDebugButtonPosition();
        GlobalServiceContainer.Register<IDebugService>(new DebugService { OnDebugMenuShown = GameDebugMenu.Create });
        var showBanner = Data.Debug.ShowDebugPelkokitBanner;
        var banner = ServiceLocator.BannerService.Model.Debug;
        showBanner.OnChanged += banner.SetShown;
        if (showBanner.Value)
            banner.SetShown(true);
    }

    /// <summary>Places the button in the middle of the window until it is moved.</summary>
    static void InitDebugButtonPosition()
    {
        var (x, y) = (PelkoData.Debug.MenuButtonX, PelkoData.Debug.MenuButtonY);
        if (x.Value == Kesh.Data.DebugData.FirstMenuButtonX)
            x.Value = Display.Width / 2;
        if (y.Value == Kesh.Data.DebugData.FirstMenuButtonY)
            y.Value = Display.Height / 2;
    }
}
