using Engine;
using Infrastructure.Loading;

namespace LevelEditor;

/// <summary>
/// The editor runs in a game of its own, with a save folder within the player's: levels are played there too, and what comes of
/// it must not touch the player's progress.
/// </summary>
public static class EditorGame
{
    const string FolderName = "level-editor";
    const int Width = 1600, Height = 1000;

    /// <summary>Replaces the running game with the editor, which has no developers' menu: nothing that this changes matters there.</summary>
    public static void Open()
    {
        App.Current.WantSize(Width, Height);
        var platform = App.Current.Platform;
        SwitchTo(platform with { SaveFolder = Path.Combine(platform.SaveFolder, FolderName), IsForDevelopers = false }, EditorScene.Key);
    }

    /// <summary>Back to the player's game, which starts again.</summary>
    public static void Leave()
    {
        var platform = App.Current.Platform;
        SwitchTo(platform with { SaveFolder = Path.GetDirectoryName(platform.SaveFolder)!, IsForDevelopers = true }, Launch.FirstScene);
    }

    static void SwitchTo(Platform platform, string scene) => App.Current.ReplaceWith(() => Launch.Begin(platform, scene));
}
