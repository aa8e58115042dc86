using DynamicDebugMenu;
using Gameplay.Configs;
using Kesh.Configs;
using Kesh.Data;
using LavaQuestEvent;
using PelkoBanner;
using PelkoCombo;
using PelkoEventScheduler;
using PelkoPiggyBank;
using PelkoWinStreak.Data;
using Serialization.Configs;

namespace DataStorage;

/// <summary>The game's configurations. Each is null until the start has loaded it, and is never replaced afterwards.</summary>
public sealed class Configs
{
    public AnimationsConfig Animations { get; set; } = null!;
    public DifficultyViewConfig DifficultyViewConfig { get; set; } = null!;
    public AssetPreloadConfig AssetPreloadConfig { get; set; } = null!;
    public BannerConfig Banner { get; set; } = null!;
    public FirstAdsWarningConfig FirstAdsWarning { get; set; } = null!;
    public LevelsConfig Levels { get; set; } = null!;
    public GoldenPoolLevelsConfig GoldenPoolLevels { get; set; } = null!;
    public FeaturePreviewConfig FeaturePreviewConfig { get; set; } = null!;
    public LevelsFlipConfig LevelsFlipInfo { get; set; } = null!;
    public CoreConfig Core { get; set; } = null!;
    public HeartConfig Heart { get; set; } = null!;
    public CameraConfig Camera { get; set; } = null!;
    public StartConfig Start { get; set; } = null!;
    public VisualItemConfig Visual { get; set; } = null!;
    public TutorialConfig Tutorial { get; set; } = null!;
    public BoostersConfig Boosters { get; set; } = null!;
    public RewardedConfig RewardedConfig { get; set; } = null!;
    public SerializationConfigBase Serialization { get; set; } = null!;
    public RateUsConfig RateUsConfig { get; set; } = null!;
    public NoAdsOfferConfig NoAdsOfferConfig { get; set; } = null!;
    public InputConfig Input { get; set; } = null!;
    public LavaEventConfig LavaEventConfig { get; set; } = null!;
    public WinStreakConfig WinStreakConfig { get; set; } = null!;
    public LevelFeaturesConfig LevelFeaturesConfig { get; set; } = null!;
    public AdditionalReviveConfig AdditionalReviveConfig { get; set; } = null!;
    public LevelReviveConfig LevelReviveConfig { get; set; } = null!;
    public EventScheduleConfig EventSchedule { get; set; } = null!;
    public ProfileConfig Profile { get; set; } = null!;
    public CohortizationConfig Cohortization { get; set; } = null!;
    public RoadMapConfig RoadMap { get; set; } = null!;
    public ComboConfig ComboConfig { get; set; } = null!;
    public PiggyBankConfig PiggyBank { get; set; } = null!;
    public PurchasesConfig Purchase { get; set; } = null!;
    public OffersConfig Offers { get; set; } = null!;
    public StoreConfig StoreConfig { get; set; } = null!;
    public StoreItemsConfig StoreItemsConfig { get; set; } = null!;
    public StoreVisualConfig StoreVisual { get; set; } = null!;

    /// <summary>Whether all configurations are loaded. They are set within one frame, <see cref="StoreVisual"/> last.</summary>
    public bool AreLoaded => StoreVisual is not null;

    // The configurations of the shared services.
    public AudioConfig Audio => PelkoData.Configs.Audio;
    public DebugItemsConfig DebugItems => PelkoData.Configs.DebugItems;
    public UiTemplates Ui => PelkoData.Configs.Ui;
}
