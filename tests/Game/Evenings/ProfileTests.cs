using DataStorage;
using Gameplay.Sequence.EndElement;
using Look;
using Services;
using UI;
using UI.Components;
using UI.Controllers.Profile;

namespace GameTests.Evenings;

/// <summary>Checks the statistics in the profile after an evening of play.</summary>
public sealed class ProfileTests : IDisposable
{
    const string Level = "aA.bB";

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");
    PlayedGame _game;

    public ProfileTests()
    {
        _game = new(_folder.FullName);
        Data.Meta.CurrentLevel.Value = 35;
        Begin();
    }

    static ProfileMeta Profile => Data.Meta.Profile;

    public void Dispose()
    {
        _game.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void TheStatisticsAreCountedAndSaved()
    {
        Win(times: 10);
        AssertProfile(arrows: 20, streak: 10, bestStreak: 10, level: 45);
        // This badge is unlocked by ten wins in a row.
        Assert.Contains("golden-quill", Profile.NewBadges.Value);
        // A badge is no longer new once its popup was open.
        ServiceLocator.UI.Show(ScreenNames.ProfileBadgePopup);
        ServiceLocator.UI.TryGet<ProfileBadgePopupController>(ScreenNames.ProfileBadgePopup)!.Setup(0);
        _game.Driver.Run(1);
        _game.Press<CloseButton>();

        _game.Dispose();
        _game = new(_folder.FullName);
        Begin();
        AssertProfile(arrows: 20, streak: 10, bestStreak: 10, level: 45);

        // Watching a video keeps the streak. Nothing can be lost before the first tap.
        PlayedGame.Tap("A");
        _game.Press<RestartButton>();
        _game.Press(Say("Confirm.Restart"));
        _game.Press(Say("WinStreak.Lose.Save"));
        _game.Driver.Run(10);
        _game.GoToBoard();
        AssertProfile(arrows: 20, streak: 10, bestStreak: 10, level: 45);

        PlayedGame.Tap("A");
        Data.Gameplay.Core.ExitGame(restart: false);
        _game.GoToBoard();
        AssertProfile(arrows: 20, streak: 0, bestStreak: 10, level: 45);

        Win(times: 2);
        Data.Gameplay.Core.OnLoseNoMoves();
        _game.Driver.Run(2);
        _game.GoToBoard();
        AssertProfile(arrows: 24, streak: 0, bestStreak: 10, level: 47);
        Assert.DoesNotContain("golden-quill", Profile.NewBadges.Value);
    }

    void Begin()
    {
        _game.SetLevels(extraMoves: 9, Level);
        _game.Play();
    }

    void Win(int times)
    {
        for (var i = 0; i < times; i++)
        {
            PlayedGame.Tap("BA");
            _game.RunUntilShown(WinScreenElement.ScreenName);
            _game.GoToBoard();
        }
    }

    /// <summary>Opens the profile and compares its numbers.</summary>
    void AssertProfile(int arrows, int streak, int bestStreak, int level)
    {
        ServiceLocator.UI.Show(ScreenNames.ProfilePopup);
        _game.Driver.Run(1);
        var popup = ServiceLocator.UI.TryGet<ProfilePopupController>(ScreenNames.ProfilePopup)!;
        var numbers = string.Join(' ', popup.Object.FindAll<ProfileAchievementItem>().Select(static item => item.Object.Find<Title>()!.Text));
        ServiceLocator.UI.Hide(ScreenNames.ProfilePopup);
        _game.Driver.Run(1);
        Assert.Equal($"{arrows} {streak} {bestStreak} {level}", numbers);
    }
}
