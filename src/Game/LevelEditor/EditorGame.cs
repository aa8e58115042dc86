using Engine;
using Infrastructure.JsonLevel;
using Infrastructure.Loading;
using Look;

namespace LevelEditor;

/// <summary>
/// Starts and ends the level editor. It runs in a game of its own, with a separate save folder below the player's, so that levels
/// played there don't change the player's progress.
/// </summary>
public static class EditorGame
{
    const string FolderName = "level-editor";
    const int Width = 1600, Height = 1000;

    /// <summary>
    /// Replaces the running game with the editor, which takes its theme. It has no developers' menu, as none of the menu's settings
    /// apply there.
    /// </summary>
    public static void Open()
    {
        App.Current.WantSize(Width, Height);
        var (platform, isDark) = (App.Current.Platform, SaveUtility.DarkTheme);
        App.Current.ReplaceWith(() =>
        {
            var editor = Launch.Begin(platform with { SaveFolder = Path.Combine(platform.SaveFolder, FolderName), IsForDevelopers = false }, EditorScene.Key);
            // The first start would otherwise replace the theme by the default one.
            (SaveUtility.InitTheme, SaveUtility.DarkTheme) = (true, isDark);
            Theme.Set(isDark);
            return editor;
        });
    }

    /// <summary>Replaces the editor with the player's game, which starts anew.</summary>
    public static void Leave()
    {
        // Only the developers' menu opens the editor, so the game gets that menu back.
        var platform = App.Current.Platform;
        App.Current.ReplaceWith(() => Launch.Begin(platform with { SaveFolder = Path.GetDirectoryName(platform.SaveFolder)!, IsForDevelopers = true }));
    }
}
