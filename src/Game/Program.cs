using Engine;
using Engine.Saving;
using Engine.Sound;
using Engine.Tasks;
using Engine.Windowing;
using Infrastructure.Loading;

var folder = Environment.GetEnvironmentVariable("FLETCH_FOLDER") ?? Platform.UsualSaveFolder("Fletch");
Enum.TryParse<DrawingWay>(Environment.GetEnvironmentVariable("FLETCH_DRAWING"), ignoreCase: true, out var drawing);

try
{
    using var loudspeaker = new Loudspeaker();
    using var app = new App(new Platform { SaveFolder = folder, Loudspeaker = loudspeaker, Languages = SystemLanguages.Get() });
    GameAssets.Register(app.Catalogue);
    PelkoKitInit.init();
    PelkoKitInit.WarmUp().Forget();
    app.LoadScene("Scenes/Loading").Forget();
    using var window = new GameWindow(app, "Fletch", AppIcon.Draw(), drawing);
    window.Run();
    return 0;
}
catch (Exception error) when (error is AlreadyRunningException or WindowException)
{
    Notice.Show("Fletch", error.Message);
    return 1;
}
