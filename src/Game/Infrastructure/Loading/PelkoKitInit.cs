using DataStorage;
using Engine;
using Infrastructure.JsonLevel;
using Kesh.Configs;
using PelkoKitWrapper;

namespace Infrastructure.Loading;

/// <summary>Starts the publisher's services, and applies the remote texts to the configurations.</summary>
public static class PelkoKitInit
{
    /// <summary>
    /// The number of threads for <see cref="WarmUp"/>. Fewer would delay the start, more would delay the first frame.
    /// </summary>
    const int WarmingThreads = 3;

    /// <summary>Maps each configuration to its text, in the order in which they are applied.</summary>
    static readonly (Func<Configs, IRemoteConfig> Config, Func<PelkoKitGameConfig, string> Text)[] Configurations =
    [
        (configs => configs.Boosters, texts => texts.config_boosters),
        (configs => configs.Core, texts => texts.config_core),
        (configs => configs.Levels, texts => texts.config_levels),
        (configs => configs.GoldenPoolLevels, texts => texts.config_golden_pool_levels),
        (configs => configs.FeaturePreviewConfig, texts => texts.config_feature_preview),
        (configs => configs.LevelsFlipInfo, texts => texts.config_levels_flip_info),
        (configs => configs.Start, texts => texts.config_start),
        (configs => configs.RewardedConfig, texts => texts.config_rewarded),
        (configs => configs.RateUsConfig, texts => texts.config_rate_us),
        (configs => configs.Heart, texts => texts.config_heart),
        (configs => configs.Camera, texts => texts.config_camera),
        (configs => configs.Input, texts => texts.config_input),
        (configs => configs.Tutorial, texts => texts.config_tutor),
        (configs => configs.Profile, texts => texts.config_profile),
        (configs => configs.Cohortization, texts => texts.config_cohortization),
        (configs => configs.AssetPreloadConfig, texts => texts.config_assetPreload),
        (configs => configs.Banner, texts => texts.config_banner),
        (configs => configs.RoadMap, texts => texts.config_road_map),
        (configs => configs.FirstAdsWarning, texts => texts.config_first_ads_warning),
        (configs => configs.LevelFeaturesConfig, texts => texts.config_level_features),
        (configs => configs.AdditionalReviveConfig, texts => texts.config_additional_revive),
        (configs => configs.NoAdsOfferConfig, texts => texts.config_no_ads),
        (configs => configs.Purchase, texts => texts.config_purchases),
        (configs => configs.Offers, texts => texts.config_offers),
        (configs => configs.StoreConfig, texts => texts.config_StoreConfig),
        (configs => configs.StoreItemsConfig, texts => texts.config_StoreItemsConfig),
        (configs => configs.LevelReviveConfig, texts => texts.config_level_revive),
        (configs => configs.EventSchedule, texts => texts.config_event_schedule),
        (configs => configs.LavaEventConfig, texts => texts.config_lava_event),
        (configs => configs.ComboConfig, texts => texts.config_combo),
        (configs => configs.WinStreakConfig, texts => texts.config_win_streak),
        (configs => configs.PiggyBank, texts => texts.config_piggy_bank),
    ];

    static readonly PerGame<Task> Warming = new();

    /// <summary>The task of <see cref="WarmUp"/>, or a completed one if that wasn't called.</summary>
    public static Task WarmedUp => Warming.Value ?? Task.CompletedTask;

    /// <summary>All configurations that have a text, with the text's name.</summary>
    public static IEnumerable<(IRemoteConfig Config, string Text)> ConfigsWithTexts
    {
        get
        {
            // Each text is replaced with its own name, so that the functions above return names.
            var names = new PelkoKitGameConfig();
            foreach (var text in typeof(PelkoKitGameConfig).GetProperties())
                text.SetValue(names, text.Name);
            return Configurations.Select(entry => (entry.Config(Data.Configs), entry.Text(names)));
        }
    }

    /// <summary>Initialises the publisher's services. Call this once, before the first scene is loaded.</summary>
    public static void init() => PelkoKit.init(new()
    {
        attributionConfigUpdate = true,
        disableAutoBanner = true,
        remoteConfigUpdated = RemoteConfigUpdated,
        // There are keys for phones only.
        appKey = PelkoKitApp.APP_KEY_ANDROID,
    });

    /// <summary>Applies the current texts to all configurations. Called by the start, and again when new texts arrive.</summary>
    public static void RemoteConfigUpdated()
    {
        // Texts can arrive before the configurations are loaded. The start then calls this again.
        if (!Data.IsReady() || !Data.Configs.AreLoaded)
            return;
        Log.Info($"RemoteConfigUpdate {PelkoKit.BuildVersion}");
        foreach (var (config, text) in Configurations)
            config(Data.Configs).InitWithRemote(text(PelkoKit.gameConfig));
        SaveUtility.TryInitTheme(Data.Configs.Start.DefaultToggleTheme);
    }

    /// <summary>
    /// Parses all texts on other threads while the window opens, and discards the results. The parser is compiled by then and knows
    /// the types, so parsing the texts again during the start takes a hundredth of the time.
    /// </summary>
    public static void WarmUp() => Warming.Value = Task.Run(() =>
    {
        var texts = PelkoKit.gameConfig;
        var configs = new Configs();
        foreach (var property in typeof(Configs).GetProperties())
            if (property.PropertyType.IsAssignableTo(typeof(IRemoteConfig)))
                property.SetValue(configs, Activator.CreateInstance(property.PropertyType));
        Parallel.ForEach(
            Configurations, new ParallelOptions { MaxDegreeOfParallelism = WarmingThreads },
            entry => entry.Config(configs).WarmUp(entry.Text(texts)));
    });
}
