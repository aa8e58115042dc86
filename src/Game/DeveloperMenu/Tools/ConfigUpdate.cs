using DataStorage;
using Engine;
using LevelEditor;
using PelkoKitWrapper.StandIn;
using Tools.Content;

namespace Tools.Debug;

/// <summary>
/// Applies changed configurations to the running game, so that prices and limits can be adjusted while playing. README.md lists those
/// that need a new start.
/// </summary>
public static class ConfigUpdate
{
    /// <summary>
    /// Returns the content folder of the project in which the game was started, as the game itself only has a copy. Outside of a
    /// project, returns the game's own folder.
    /// </summary>
    public static string FindFolder() =>
        new LevelFolder(LevelFolder.FindUsual()).Project is { } project ? Path.Combine(project, "content") : App.Current.Platform.ContentFolder;

    /// <summary>Applies all configurations in a content folder. If there are mistakes in them, it logs those, and changes nothing.</summary>
    public static void Run(string folder)
    {
        var publisher = LocalPublisher.Current;
        var before = publisher.GameConfig;
        publisher.UpdateGameConfig(LocalPublisher.ReadGameConfig(new(folder)));
        // Some mistakes are only in how the configurations fit together, so the check needs all of them.
        var faults = ContentCheck.CheckConfigurations();
        if (faults.Count == 0)
        {
            if (Whereabouts.IsAtHome)
            {
                // The player's stage can now have earlier levels, whose stars were spent on a gate.
                var level = Data.Meta.CurrentLevel.Value;
                Data.Meta.RoadMapData.Load(Data.Configs.RoadMap.GetLevelStart(level), level);
                LevelJump.RefreshHome();
            }
            // The game starts anew after a reset of the progress and after the level editor.
            App.Current.Platform.ContentFolder = folder;
            Log.Info($"The game now uses the configurations in {folder}");
            return;
        }
        publisher.UpdateGameConfig(before);
        foreach (var fault in faults)
            Log.Error(fault.ToString());
        Log.Warning($"The game still uses the earlier configurations, as those in {folder} have mistakes");
    }
}
