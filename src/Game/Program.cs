using System.Globalization;
using Engine;
using Engine.Assets;
using Engine.Saving;
using Engine.Sound;
using Engine.Windowing;
using Infrastructure.Loading;
using PelkoKitWrapper.StandIn;

var folder = Environment.GetEnvironmentVariable("FLETCH_FOLDER");
if (string.IsNullOrWhiteSpace(folder))
    folder = Platform.DefaultSaveFolder("Fletch");
// Without a valid value, this is DrawingWay.Best.
Enum.TryParse<DrawingWay>(Environment.GetEnvironmentVariable("FLETCH_DRAWING"), ignoreCase: true, out var drawing);

using var log = new LogFile(folder);
// An error on another thread, such as one of the publisher's services, ends the program.
AppDomain.CurrentDomain.UnhandledException += static (_, end) => Log.Error($"The game ends: {end.ExceptionObject}");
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
    var window = new GameWindow(app, "Fletch", AppIcon.Draw(), drawing);
    using (window)
        window.Run();
    // Closing the window has saved the player's progress, if that was possible.
    return window.IsSaved ? 0 : 1;
}
catch (Exception error) when (error is ContentException or AlreadyRunningException or UnreadableException or WindowException)
{
    // The log file in the folder belongs to the game that is running already.
    if (error is AlreadyRunningException)
        log.Dispose();
    Log.Error(error.Message);
    var text = new LocalTexts(new(platform.ContentFolder), platform.Languages).Get(error switch
    {
        AlreadyRunningException => "Start.Running",
        UnreadableException { IsLocked: true } => "Start.Locked",
        UnreadableException => "Start.Unreadable",
        WindowException => "Start.NoWindow",
        _ => "Start.Failed",
    });
    Notice.Show("Fletch", string.Format(CultureInfo.InvariantCulture, text, folder));
    return 1;
}
