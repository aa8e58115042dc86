using Engine;
using Engine.Saving;
using Engine.Tasks;
using PelkoKitWrapper.StandIn;
using Tools.Common;

namespace Infrastructure.Loading;

/// <summary>Begins a whole game, at the program's start or in place of a running one.</summary>
public static class Launch
{
    /// <summary>Where players begin.</summary>
    public const string FirstScene = $"Scenes/{Scenes.Loading}";

    /// <param name="platform">Another save folder makes it another player's game.</param>
    /// <param name="scene">The first one.</param>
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

    /// <summary>Replaces the running game with that of a new player.</summary>
    public static void ForgetProgress()
    {
        var platform = App.Current.Platform;
        App.Current.ReplaceWith(() =>
        {
            // What the old game has written at its end goes too.
            using (var folder = platform.OpenSaveFolder(platform.SaveFolder))
            using (var progress = new KeyValueStore(folder))
            using (var books = new KeyValueStore(folder, LocalShop.BooksName))
            {
                progress.DeleteAll();
                books.DeleteAll();
            }
            return Begin(platform);
        });
    }

    static Conduct ConductOf(string variable) =>
        Enum.TryParse<Conduct>(Environment.GetEnvironmentVariable(variable), ignoreCase: true, out var conduct) ? conduct : default;
}
