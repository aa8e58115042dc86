using DataStorage;
using DynamicDebugMenu;
using Gameplay.Configs;
using Kesh.Configs;
using Kesh.Data;
using Kesh.Infrastructure.Loading;
using LavaQuestEvent;
using PelkoBanner;
using PelkoCombo;
using PelkoEventScheduler;
using PelkoPiggyBank;
using PelkoWinStreak.Data;
using Serialization.Configs;
using Tools.Common;

namespace Infrastructure.Loading;

/// <summary>Adds a loader for each configuration to the list. Doesn't load them yet.</summary>
public sealed class RegisterConfigLoadersLoadingStep(List<IAssetTaskAsyncLoader> resources) : ILoadingGameStep
{
    readonly List<IAssetTaskAsyncLoader> _resources = resources;

    public Task Execute()
    {
        var configs = Data.Configs;
        var pelkoConfigs = PelkoData.Configs;
        Add<AnimationsConfig>(ConfigPath.Animations, asset => pelkoConfigs.Animations = configs.Animations = asset);
        Add<DifficultyViewConfig>(ConfigPath.DifficultyViewConfig, asset => configs.DifficultyViewConfig = asset);
        Add<AssetPreloadConfig>(ConfigPath.AssetPreloadConfig, asset => configs.AssetPreloadConfig = asset);
        Add<BannerConfig>(ConfigPath.BannerConfig, asset => configs.Banner = asset);
        Add<AudioConfig>(ConfigPath.Audio, asset => pelkoConfigs.Audio = asset);
        Add<DebugItemsConfig>(ConfigPath.DebugItems, asset => pelkoConfigs.DebugItems = asset);
        Add<UiTemplates>(ConfigPath.Ui, asset => pelkoConfigs.Ui = asset);
        Add<LevelsConfig>(ConfigPath.Levels, asset => configs.Levels = asset);
        Add<GoldenPoolLevelsConfig>(ConfigPath.GoldPoolLevels, asset => configs.GoldenPoolLevels = asset);
        Add<FeaturePreviewConfig>(ConfigPath.FeaturePreviewConfig, asset => configs.FeaturePreviewConfig = asset);
        Add<LevelsFlipConfig>(ConfigPath.LevelsFlipConfig, asset => configs.LevelsFlipInfo = asset);
        Add<RateUsConfig>(ConfigPath.RateUs, asset => configs.RateUsConfig = asset);
        Add<CoreConfig>(ConfigPath.Core, asset => configs.Core = asset);
        Add<HeartConfig>(ConfigPath.Heart, asset => configs.Heart = asset);
        Add<CameraConfig>(ConfigPath.Camera, asset => configs.Camera = asset);
        Add<TutorialConfig>(ConfigPath.Tutorial, asset => configs.Tutorial = asset);
        Add<BoostersConfig>(ConfigPath.Boosters, asset => configs.Boosters = asset);
        Add<StartConfig>(ConfigPath.Start, asset => configs.Start = asset);
        Add<VisualItemConfig>(ConfigPath.VisualItem, asset => configs.Visual = asset);
        Add<RewardedConfig>(ConfigPath.Rewarded, asset => configs.RewardedConfig = asset);
        Add<SerializationConfigBase>(ConfigPath.Serialization, asset => configs.Serialization = asset);
        Add<NoAdsOfferConfig>(ConfigPath.NoAdsOfferConfig, asset => configs.NoAdsOfferConfig = asset);
        Add<InputConfig>(ConfigPath.InputConfig, asset => configs.Input = asset);
        Add<ProfileConfig>(ConfigPath.ProfileConfig, asset => configs.Profile = asset);
        Add<CohortizationConfig>(ConfigPath.CohortizationConfig, asset => configs.Cohortization = asset);
        Add<RoadMapConfig>(ConfigPath.RoadMapConfig, asset => configs.RoadMap = asset);
        Add<ComboConfig>(ConfigPath.Combo, asset => configs.ComboConfig = asset);
        Add<FirstAdsWarningConfig>(ConfigPath.FirstAdsWarningConfig, asset => configs.FirstAdsWarning = asset);
        Add<LevelFeaturesConfig>(ConfigPath.LevelFeaturesConfig, asset => configs.LevelFeaturesConfig = asset);
        Add<PiggyBankConfig>(ConfigPath.PiggyBankConfig, asset => configs.PiggyBank = asset);
        Add<AdditionalReviveConfig>(ConfigPath.AdditionalReviveConfig, asset => configs.AdditionalReviveConfig = asset);
        Add<EventScheduleConfig>(ConfigPath.EventSchedule, asset => configs.EventSchedule = asset);
        Add<LavaEventConfig>(ConfigPath.LavaEvent, asset => configs.LavaEventConfig = asset);
        Add<WinStreakConfig>(ConfigPath.WinStreakConfig, asset => configs.WinStreakConfig = asset);
        Add<LevelReviveConfig>(ConfigPath.LevelReviveConfig, asset => configs.LevelReviveConfig = asset);
        Add<PurchasesConfig>(ConfigPath.Purchase, asset => configs.Purchase = asset);
        Add<OffersConfig>(ConfigPath.Offers, asset => configs.Offers = asset);
        Add<StoreConfig>(ConfigPath.StoreConfig, asset => configs.StoreConfig = asset);
        Add<StoreItemsConfig>(ConfigPath.StoreItemsConfig, asset => configs.StoreItemsConfig = asset);
        Add<StoreVisualConfig>(ConfigPath.StoreVisual, asset => configs.StoreVisual = asset);
        return Task.CompletedTask;
    }

    void Add<T>(string key, Action<T> assign) where T : class => _resources.Add(new AssetTaskAsyncLoader<T>(key, assign));
}
