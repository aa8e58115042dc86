using DataStorage;
using Driver;
using Engine.Tasks;
using Infrastructure.Loading;
using Kesh.Configs;
using Kesh.Data;
using Kesh.Infrastructure.Loading;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Kesh.Services;
using Kesh.Services.Ui;
using Newtonsoft.Json;
using Services;
using Services.AssetLoader;
using Services.Profile;
using Tools.Common;

namespace Start;

/// <summary>Starts the game up to a certain point, for tests and tools.</summary>
public static class GameStart
{
    /// <summary>Starts the game as players do, with its first scene.</summary>
    public static GameDriver Begun(this GameDriver game)
    {
        GameAssets.Register(game.App.Catalogue);
        PelkoKitInit.init();
        game.App.LoadScene($"Scenes/{Scenes.Loading}").Forget();
        game.Step();
        return game;
    }

    /// <summary>Loads the player's progress and all configurations.</summary>
    public static GameDriver WithData(this GameDriver game)
    {
        GameAssets.Register(game.App.Catalogue);
        PelkoKitInit.init();
        PlayerPrefsCollection.Init(new PrefsStorageBackend());
        PelkoData.Create();
        Data.Create();
        var loaders = new List<IAssetTaskAsyncLoader>();
        new RegisterConfigLoadersLoadingStep(loaders).Execute().Wait();
        var loading = new LoadConfigsAndPelkoKitLoadingStep(loaders).Execute();
        if (!game.RunUntil(() => loading.IsCompleted, atMostSeconds: 1))
            throw new TimeoutException("The configurations take too long");
        loading.GetAwaiter().GetResult();
        return game;
    }

    /// <summary>
    /// Loads the data, and starts the services that live as long as the game. All features are on, even those that the game's
    /// configurations switch off.
    /// </summary>
    public static GameDriver WithServices(this GameDriver game)
    {
        game.WithData();
        var configs = Data.Configs;
        foreach (var config in (IRemoteConfig[])[configs.ComboConfig, configs.FirstAdsWarning, configs.PiggyBank, configs.Profile, configs.WinStreakConfig])
            config.Change("""{"Enabled": true}""");
        foreach (var config in (IRemoteConfig[])[configs.AdditionalReviveConfig, configs.Banner, configs.RoadMap])
            config.Change("""{"Enable": true}""");
        foreach (var booster in configs.Boosters.Items)
            JsonConvert.PopulateObject("""{"IsActive": true}""", booster);
        configs.Boosters.Change("""{"InfiniteMovesData": {"Enable": true}}""");
        configs.Heart.Change("""{"EnableHearts": true}""");
        configs.LevelReviveConfig.Change("""{"EnableOfferRevive": true}""");
        ServicesBootstrapper.Bootstrap();
        GlobalServiceContainer.Register(new AssetPreloadService());
        return game;
    }

    /// <summary>Loads the data, and starts the services including the one that shows screens.</summary>
    public static GameDriver WithScreens(this GameDriver game)
    {
        game.WithServices();
        Data.Meta.RoadMapData.LoadWithoutWins();
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Pool());
        LocalServiceContainer.Register(new UiService());
        LocalServiceContainer.Register(new LocalizationService());
        LocalServiceContainer.Register(new ProfileDisplayService());
        LocalServiceContainer.Register(new ProfileAvatarUnlockService());
        return game;
    }

    /// <summary>Sets the progress of a player who has won all levels before this one. The data must be loaded.</summary>
    public static GameDriver AtLevel(this GameDriver game, int level)
    {
        Data.Meta.CurrentLevel.Value = level;
        // Despite its name, HigherPassedUsualLevelIndex holds the number of passed levels.
        Data.Meta.CurrentLevelIndex.Value = Data.Meta.GoldLevelPool.HigherPassedUsualLevelIndex.Value = level - 1;
        return game;
    }

    /// <summary>Loads the road map of a player who hasn't won any level yet.</summary>
    public static void LoadWithoutWins(this RoadMapData roadMap) => roadMap.LoadWonLevels(upTo: 0);

    /// <summary>Loads the road map, and adds the missing levels up to this one as won with all stars.</summary>
    public static void LoadWonLevels(this RoadMapData roadMap, int upTo) =>
        // Despite its name, countLevels is the first level that isn't added.
        roadMap.Load(startLevel: 1, countLevels: upTo + 1);
}
