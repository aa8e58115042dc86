namespace Tools.Common;

/// <summary>The asset keys of the configurations. The game has no figures and doors yet.</summary>
public static class ConfigPath
{
    public const string Animations = "Configs/AnimationsConfig.asset";
    public const string DifficultyViewConfig = "Configs/DifficultyViewConfig.asset";
    public const string AssetPreloadConfig = "Configs/AssetPreloadConfig.asset";
    public const string BannerConfig = "Configs/BannerConfig.asset";
    public const string Audio = "Configs/AudioConfig.asset";

    /// <summary>The key of the developers' menu. Unlike the others, it has no extension.</summary>
    public const string DebugItems = "Configs/DebugItemsConfig";

    public const string Combo = "Configs/ComboConfig.asset";
    public const string Levels = "Configs/LevelsConfig.asset";
    public const string GoldPoolLevels = "Configs/GoldenPoolLevelsConfig.asset";
    public const string FeaturePreviewConfig = "Configs/FeaturePreviewConfig.asset";
    public const string LevelsFlipConfig = "Configs/LevelsFlipConfig.asset";
    public const string Core = "Configs/CoreConfig.asset";
    public const string Heart = "Configs/HeartConfig.asset";
    public const string Camera = "Configs/CameraConfig.asset";
    public const string Figures = "Configs/FiguresConfig.asset";
    public const string Doors = "Configs/DoorsConfig.asset";
    public const string Ui = "Configs/UiPrefabs.asset";
    public const string Tutorial = "Configs/TutorialConfig.asset";
    public const string Purchase = "Configs/PurchaseConfig.asset";
    public const string Offers = "Configs/OffersConfig.asset";
    public const string StoreConfig = "Configs/StoreConfig.asset";
    public const string StoreItemsConfig = "Configs/StoreItemsConfig.asset";
    public const string StoreVisual = "Configs/StoreVisualConfig.asset";
    public const string Boosters = "Configs/BoostersConfig.asset";
    public const string Start = "Configs/StartConfig.asset";
    public const string VisualItem = "Configs/VisualItemConfig.asset";
    public const string Rewarded = "Configs/RewardedConfig.asset";
    public const string Serialization = "Configs/SerializationConfig.asset";
    public const string RateUs = "Configs/RateUsConfig.asset";
    public const string NotEnoughMovesPopUp = "Configs/NotEnoughMovesPopUpConfig.asset";
    public const string NoAdsOfferConfig = "Configs/NoAdsOfferConfig.asset";
    public const string InputConfig = "Configs/InputConfig.asset";
    public const string EventSchedule = "Configs/EventScheduleConfig.asset";
    public const string LavaEvent = "Configs/LavaEventConfig.asset";
    public const string ProfileConfig = "Configs/ProfileConfig.asset";
    public const string CohortizationConfig = "Configs/CohortizationConfig.asset";
    public const string RoadMapConfig = "Configs/RoadMapConfig.asset";
    public const string FirstAdsWarningConfig = "Configs/FirstAdsWarningConfig.asset";
    public const string WinStreakConfig = "Configs/WinStreakConfig.asset";
    public const string LevelFeaturesConfig = "Configs/LevelFeaturesConfig.asset";
    public const string PiggyBankConfig = "Configs/PiggyBankConfig.asset";
    public const string AdditionalReviveConfig = "Configs/AdditionalReviveConfig.asset";
    public const string LevelReviveConfig = "Configs/LevelReviveConfig.asset";
}
