using Engine;
using Engine.Assets;
using Engine.Saving;
using Engine.Sound;
using Engine.Windowing;
using Infrastructure.Loading;
using PelkoKitWrapper.StandIn;

var folder = Environment.GetEnvironmentVariable("FLETCH_FOLDER") ?? Platform.UsualSaveFolder("Fletch");
Enum.TryParse<DrawingWay>(Environment.GetEnvironmentVariable("FLETCH_DRAWING"), ignoreCase: true, out var drawing);

using var log = new LogFile(folder);
var platform = new Platform
{
    SaveFolder = folder,
    Languages = SystemLanguages.Get(),
    IsForDevelopers = Environment.GetEnvironmentVariable("FLETCH_DEVELOPER") == "1",
};
try
{
    using var loudspeaker = new Loudspeaker();
    using var app = Launch.Begin(platform with { Loudspeaker = loudspeaker });
    using var window = new GameWindow(app, "Fletch", AppIcon.Draw(), drawing);
    window.Run();
    return 0;
}
catch (Exception error) when (error is ContentException or AlreadyRunningException or WindowException)
{
    Log.Error(error.Message);
    Notice.Show("Fletch", new LocalTexts(new(platform.ContentFolder), platform.Languages).Get(error switch
    {
        AlreadyRunningException => "Start.Running",
        WindowException => "Start.NoWindow",
        _ => "Start.Failed",
    }));
    return 1;
}
