using Engine;
using Engine.Tasks;
using PelkoKitWrapper.StandIn;
using Tools.Common;

namespace Infrastructure.Loading;

/// <summary>Begins a whole game. A running one may make way for another that begins like this.</summary>
public static class Launch
{
    /// <param name="platform">Another save folder makes it another player's game.</param>
    /// <param name="scene">The first one.</param>
    public static App Begin(Platform platform, string scene = $"Scenes/{Scenes.Loading}")
    {
        var app = new App(platform, Display.Width, Display.Height);
        LocalPublisher.Current.Advertisements.Conduct = ConductOf("FLETCH_ADS");
        LocalPublisher.Current.Shop.Conduct = ConductOf("FLETCH_PURCHASES");
        PelkoKitInit.init();
        PelkoKitInit.WarmUp();
        GameAssets.Register(app.Catalogue);
        app.LoadScene(scene).Forget();
        return app;
    }

    static Conduct ConductOf(string variable) =>
        Enum.TryParse<Conduct>(Environment.GetEnvironmentVariable(variable), ignoreCase: true, out var conduct) ? conduct : default;
}
