using Engine.Assets;
using Look;

namespace UI.Screens;

partial class DifficultyInitialScreen
{
    readonly Text _reward = new Heading();

    DifficultyInitialScreen(string kind, string nameKey)
    {
        Object.Add(new ScreenFade());
        Add(new Announcement(kind, icon: "warning", nameKey, new Icon("coin", 56), _reward));
    }

    [Template(ScreenNames.HardLevelInitialScreen)]
    static DifficultyInitialScreen MakeForHard() => new("Hard", "HomeScreen.Difficulty.Title.Hard");

    [Template(ScreenNames.VeryHardLevelInitialScreen)]
    static DifficultyInitialScreen MakeForSuperHard() => new("SuperHard", "HomeScreen.Difficulty.Title.SuperHard");
}
