using DataStorage;
using Driver;
using Engine.Tasks;
using Infrastructure.Loading;
using Kesh.Data;
using Kesh.Infrastructure.Loading;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Kesh.Services;
using Kesh.Services.Ui;
using Services;
using Services.AssetLoader;
using Services.Profile;
using Tools.Common;

namespace Start;

/// <summary>The game's start up to a point, for tests and tools that need no scene.</summary>
public static class GameStart
{
    /// <summary>Started as the player starts it: the first scene is there.</summary>
    public static GameDriver Begun(this GameDriver game)
    {
        GameAssets.Register(game.App.Catalogue);
        PelkoKitInit.init();
        game.App.LoadScene($"Scenes/{Scenes.Loading}").Forget();
        game.Step();
        return game;
    }

    /// <summary>The player's progress and all configurations, as the game ships them.</summary>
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

    /// <summary>The same with the services that live as long as the game.</summary>
    public static GameDriver WithServices(this GameDriver game)
    {
        game.WithData();
        ServicesBootstrapper.Bootstrap();
        GlobalServiceContainer.Register(new AssetPreloadService());
        return game;
    }

    /// <summary>The same with a place for screens.</summary>
    public static GameDriver WithScreens(this GameDriver game)
    {
        game.WithServices();
        Data.Meta.RoadMapData.Load(startLevel: 1, countLevels: 1);
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Pool());
        LocalServiceContainer.Register(new UiService());
        LocalServiceContainer.Register(new LocalizationService());
        LocalServiceContainer.Register(new ProfileDisplayService());
        LocalServiceContainer.Register(new ProfileAvatarUnlockService());
        return game;
    }

    /// <summary>The player has won every level before this one. It needs their progress.</summary>
    public static GameDriver AtLevel(this GameDriver game, int level)
    {
        Data.Meta.CurrentLevel.Value = level;
        Data.Meta.CurrentLevelIndex.Value = Data.Meta.GoldLevelPool.HigherPassedUsualLevelIndex.Value = level - 1;
        return game;
    }
}
