using Engine.Assets;
using Kesh.Services;
using Look;

namespace UI.Screens;

partial class DifficultyInitialScreen
{
    readonly LocaleComponent _reward = new("Announcement.Reward");

    DifficultyInitialScreen(string kind, string nameKey)
    {
        Object.Add(new ScreenFade());
        Add(new Announcement(kind, "warning", nameKey, new Icon("coin", 56), new Heading { With = [_reward] }));
    }

    [Template(ScreenNames.HardLevelInitialScreen)]
    static DifficultyInitialScreen MakeForHard() => new("Hard", "HomeScreen.Difficulty.Title.Hard");

    [Template(ScreenNames.VeryHardLevelInitialScreen)]
    static DifficultyInitialScreen MakeForSuperHard() => new("SuperHard", "HomeScreen.Difficulty.Title.SuperHard");
}
