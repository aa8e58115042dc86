using Engine;
using Engine.Saving;
using Engine.Tasks;
using PelkoKitWrapper.StandIn;
using Tools.Common;

namespace Infrastructure.Loading;

/// <summary>Starts a game, at the program's start or in place of the running one.</summary>
public static class Launch
{
    /// <summary>The first scene of the game for players.</summary>
    public const string FirstScene = $"Scenes/{Scenes.Loading}";

    /// <param name="platform">The game's environment. Its save folder decides whose progress is loaded.</param>
    /// <param name="scene">The key of the first scene.</param>
    public static App Begin(Platform platform, string scene = FirstScene)
    {
        var app = new App(platform, Display.Width, Display.Height);
        LocalPublisher.Current.Advertisements.Conduct = ConductOf("FLETCH_ADS");
        LocalPublisher.Current.Shop.Conduct = ConductOf("FLETCH_PURCHASES");
        PelkoKitInit.init();
        PelkoKitInit.WarmUp();
        GameAssets.Register(app.Catalogue);
        app.WantsToQuit += UnsavedProgress.MayQuit;
        app.LoadScene(scene).Forget();
        return app;
    }

    /// <summary>Deletes all progress, and replaces the running game with a new one.</summary>
    public static void ResetProgress()
    {
        var platform = App.Current.Platform;
        App.Current.ReplaceWith(() =>
        {
            // Deletes only now, as the old game saves once more when it ends.
            using (var folder = platform.OpenSaveFolder(platform.SaveFolder))
            using (var progress = new KeyValueStore(folder))
            using (var shop = new KeyValueStore(folder, LocalShop.StoreName))
            {
                progress.DeleteAll();
                shop.DeleteAll();
            }
            return Begin(platform);
        });
    }

    static Conduct ConductOf(string variable) =>
        Enum.TryParse<Conduct>(Environment.GetEnvironmentVariable(variable), ignoreCase: true, out var conduct) ? conduct : default;
}
