using Engine;
using Engine.Assets;
using Engine.Saving;
using Engine.Sound;
using Engine.Windowing;
using Infrastructure.Loading;

var folder = Environment.GetEnvironmentVariable("FLETCH_FOLDER") ?? Platform.UsualSaveFolder("Fletch");
Enum.TryParse<DrawingWay>(Environment.GetEnvironmentVariable("FLETCH_DRAWING"), ignoreCase: true, out var drawing);

using var log = new LogFile(folder);
try
{
    using var loudspeaker = new Loudspeaker();
    using var app = Launch.Begin(new()
    {
        SaveFolder = folder,
        Loudspeaker = loudspeaker,
        Languages = SystemLanguages.Get(),
        IsForDevelopers = Environment.GetEnvironmentVariable("FLETCH_DEVELOPER") == "1",
    });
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
