using Engine;
using Gameplay.Level;
using Gameplay.Level.Dots;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.Level.Revedo.View;
using Gameplay.LevelFeature;
using Gameplay.Tutorials;
using Infrastructure;
using Infrastructure.Purchase;
using Kesh.Services;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using LavaQuestEvent;
using LavaQuestEventUI;
using PelkoBanner;
using PelkoEventScheduler;
using PelkoKitWrapper;
using Services.Ads;
using Services.Analytics;
using Services.InfiniteMovesBooster;
using Services.Profile;
using UI.RoadMap;

namespace Services;

/// <summary>
/// Gives access to most services of the game. Those of the game scene exist only while it is running; code that may run outside of
/// it has to check <see cref="IsReady"/> first.
/// </summary>
public static class ServiceLocator
{
    static readonly PerGame<LevelAnalytics> Levels = new();

    public static bool IsReady => GlobalServiceContainer.IsReady() && LocalServiceContainer.IsReady();

    /// <summary>Reports the player's levels. This is the only object here that isn't registered as a service.</summary>
    public static LevelAnalytics LevelAnalytics => Levels.Value ??= new();

    // Services that exist as long as the game runs.
    public static DebugLogService DebugLog => GlobalServiceContainer.Get<DebugLogService>()!;
    public static IPelkoKitService PelkoKit => GlobalServiceContainer.Get<IPelkoKitService>()!;
    public static Kesh.Services.Analytics.AnalyticsService Analytics => GlobalServiceContainer.Get<Kesh.Services.Analytics.AnalyticsService>()!;
    public static TimerService Timer => GlobalServiceContainer.Get<TimerService>()!;
    public static GameTimerService GameTimer => GlobalServiceContainer.Get<GameTimerService>()!;
    public static AudioService AudioService => GlobalServiceContainer.Get<AudioService>()!;
    public static HapticService HapticService => GlobalServiceContainer.Get<HapticService>()!;
    public static DateService Date => GlobalServiceContainer.Get<DateService>()!;
    public static HeartsService Hearts => GlobalServiceContainer.Get<HeartsService>()!;
    public static AdditionalReviveService AdditionalReviveService => GlobalServiceContainer.Get<AdditionalReviveService>()!;
    public static GamePurchaseService PurchaseService => GlobalServiceContainer.Get<GamePurchaseService>()!;
    public static PurchaseEffectsHandler PurchaseEffectsHandler => GlobalServiceContainer.Get<PurchaseEffectsHandler>()!;
    public static InfiniteMovesService InfiniteMovesService => GlobalServiceContainer.Get<InfiniteMovesService>()!;
    public static IBannerService BannerService => GlobalServiceContainer.Get<IBannerService>()!;
    public static RoadMapService RoadMapService => GlobalServiceContainer.Get<RoadMapService>()!;
    public static EventScheduleService EventSchedule => GlobalServiceContainer.Get<EventScheduleService>()!;
    public static ILavaEventsService LavaEvents => GlobalServiceContainer.Get<ILavaEventsService>()!;
    public static ILavaEventUIHelper LavaEventUI => GlobalServiceContainer.Get<ILavaEventUIHelper>()!;
    public static MagnetBooster BoosterMagnet => GlobalServiceContainer.Get<MagnetBooster>()!;

    /// <inheritdoc cref="GlobalService.Debug"/>
    public static IDebugService? Debug => GlobalServiceContainer.Get<IDebugService>();

    // Services of the game scene that stay registered until those of the next scene replace them.
    public static IVuzuroVoriviveru VuzuroVoriviveru => GlobalServiceContainer.Get<IVuzuroVoriviveru>()!;
    public static IRiruvuLevelController RiruvuLevelController => GlobalServiceContainer.Get<IRiruvuLevelController>()!;
    public static ILevelFeatureController LevelFeatureController => GlobalServiceContainer.Get<ILevelFeatureController>()!;
    public static IDotsController DotsController => GlobalServiceContainer.Get<IDotsController>()!;
    public static BrannockGameLevel BrannockGameLevel => GlobalServiceContainer.Get<BrannockGameLevel>()!;
    public static IHintController BoosterHint => GlobalServiceContainer.Get<IHintController>()!;
    public static IHammerController? BoosterHammer => GlobalServiceContainer.Get<IHammerController>();
    public static IGuideLinesController BoosterGuideLines => GlobalServiceContainer.Get<IGuideLinesController>()!;

    // Services that exist as long as the game scene.
    public static Pool Pool => LocalServiceContainer.Get<Pool>()!;
    public static UiService UI => LocalServiceContainer.Get<UiService>()!;
    public static PauseService Pause => LocalServiceContainer.Get<PauseService>()!;
    public static TimeScale TimeScale => LocalServiceContainer.Get<TimeScale>()!;
    public static RewardedStateService RewardedState => LocalServiceContainer.Get<RewardedStateService>()!;
    public static ProfileDisplayService ProfileDisplay => LocalServiceContainer.Get<ProfileDisplayService>()!;
    public static ProfileAvatarUnlockService ProfileAvatarUnlock => LocalServiceContainer.Get<ProfileAvatarUnlockService>()!;
    public static LocalizationService Localization => LocalServiceContainer.Get<LocalizationService>()!;
    public static LoseConditionsController LoseConditionsController => LocalServiceContainer.Get<LoseConditionsController>()!;
    public static TapEffectService TapEffectService => LocalServiceContainer.Get<TapEffectService>()!;
    public static RiruvuCollisionFeedbackService RiruvuCollisionFeedback => LocalServiceContainer.Get<RiruvuCollisionFeedbackService>()!;
    public static TutorialElementReferencesService TutorialElementReferences => LocalServiceContainer.Get<TutorialElementReferencesService>()!;

    /// <summary>The stars of the level in play. They open gates on the road map, so this is null without one.</summary>
    public static IScore? Score => LocalServiceContainer.Get<IScore>();
}
