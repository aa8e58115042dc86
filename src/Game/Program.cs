using Engine;
using Engine.Assets;
using Engine.Saving;
using Engine.Sound;
using Engine.Tasks;
using Engine.Windowing;
using Infrastructure.Loading;
using PelkoKitWrapper.StandIn;

var folder = Environment.GetEnvironmentVariable("FLETCH_FOLDER") ?? Platform.UsualSaveFolder("Fletch");
Enum.TryParse<DrawingWay>(Environment.GetEnvironmentVariable("FLETCH_DRAWING"), ignoreCase: true, out var drawing);
Enum.TryParse<Conduct>(Environment.GetEnvironmentVariable("FLETCH_ADS"), ignoreCase: true, out var advertisements);
Enum.TryParse<Conduct>(Environment.GetEnvironmentVariable("FLETCH_PURCHASES"), ignoreCase: true, out var purchases);

using var log = new LogFile(folder);
try
{
    using var loudspeaker = new Loudspeaker();
    using var app = new App(new Platform { SaveFolder = folder, Loudspeaker = loudspeaker, Languages = SystemLanguages.Get() });
    LocalPublisher.Current.Advertisements.Conduct = advertisements;
    LocalPublisher.Current.Shop.Conduct = purchases;
    PelkoKitInit.init();
    PelkoKitInit.WarmUp();
    GameAssets.Register(app.Catalogue);
    app.LoadScene("Scenes/Loading").Forget();
    using var window = new GameWindow(app, "Fletch", AppIcon.Draw(), drawing);
    window.Run();
    return 0;
}
catch (ContentException error)
{
    Notice.Show("Fletch", $"The game can't run.\n{error.Message}");
    return 1;
}
catch (Exception error) when (error is AlreadyRunningException or WindowException)
{
    Notice.Show("Fletch", error.Message);
    return 1;
}
