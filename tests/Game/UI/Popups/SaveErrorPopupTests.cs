using Driver;
using Engine;
using Engine.Interface;
using Infrastructure.Loading;
using Kesh.Services.Ui;
using Services;
using UI;
using UI.Screens;

namespace GameTests.UI.Popups;

public sealed class SaveErrorPopupTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");
    readonly BrittleFolder _disk = new();

    public void Dispose() => _folder.Delete(recursive: true);

    [Theory]
    // The save folder can't be created, as there is a file of the same name.
    [InlineData("store", "store/here", "SaveError.Denied")]
    [InlineData("store", "", "SaveError.Damaged")]
    [InlineData("shop", "", "SaveError.DamagedShop")]
    public void DamagedDataIsReportedOnce(string damaged, string place, string reason)
    {
        File.WriteAllText(Path.Combine(_folder.FullName, damaged), "damaged");
        using var game = new PlayedGame(Path.Combine(_folder.FullName, place));
        game.SetLevels(extraMoves: 10, "aA");
        game.Begin();
        game.RunUntilShown(ScreenNames.SaveErrorPopup);
        var texts = TextsOf(ScreenNames.SaveErrorPopup);
        Assert.Contains(Say(reason), texts);
        Assert.Contains(Path.Combine(_folder.FullName, place), texts);
        game.Press(Say("SaveError.Close"));
        game.GoToBoard();
    }

    [Fact]
    public void AFullDiskIsReportedBrieflyDuringPlayAndFullyAtHome()
    {
        using var game = BeginOnDisk(static () => 0);
        // The disk is full from now on.
        _disk.StepsLeft = 0;
        PlayedGame.Tap("B");
        RunUntilToldBriefly(game);

        PlayedGame.Tap("A");
        game.RunUntilShown(ScreenNames.WinScreen2);
        ServiceLocator.UI.Hide(ScreenNames.WinScreen2);
        game.RunUntilShown(ScreenNames.SaveErrorPopup);
        game.Press(Say("SaveError.Close"));
        game.GoToBoard();
    }

    [Fact]
    public void ABusyDiskHardlyDelaysTheNextBoard()
    {
        using var game = BeginOnDisk(static () => 0);
        PlayedGame.Tap("BA");
        game.RunUntilShown(ScreenNames.WinScreen2);
        using (_disk.Occupy())
        {
            ServiceLocator.UI.Hide(ScreenNames.WinScreen2);
            // The driver's own steps would wait for the disk.
            for (var left = 2f; left > 0; left -= GameDriver.FrameSeconds)
                game.Driver.App.Step(GameDriver.FrameSeconds);
            Assert.Equal(ScreenNames.GameScreen, ServiceLocator.UI.TopPanelName);
            _disk.StepsLeft = 0;
        }
        // An error that comes so late is still reported.
        RunUntilToldBriefly(game);
    }

    [Fact]
    public void AnErrorThatOccursWhileAnotherOneIsShownIsReportedNext()
    {
        _disk.Files["shop"] = [0];
        using var game = new PlayedGame(change: platform => platform with { OpenSaveFolder = _ => _disk });
        game.SetLevels(extraMoves: 10, "aA");
        game.Begin();
        game.RunUntilShown(ScreenNames.SaveErrorPopup);
        Assert.Contains(Say("SaveError.DamagedShop"), TextsOf(ScreenNames.SaveErrorPopup));
        _disk.StepsLeft = 0;
        game.Driver.App.Store.SetInt("changed", 1);
        game.Press(Say("SaveError.Close"));
        Assert.Contains(Say("SaveError.Denied"), TextsOf(ScreenNames.SaveErrorPopup));
        game.Press(Say("SaveError.Close"));
        game.GoToBoard();
    }

    [Fact]
    public void ClosingWithUnsavedProgressOffersThreeChoices()
    {
        const int TryAgain = 0, Stay = 1, Leave = 2;
        var answer = Stay;
        using var game = BeginOnDisk(() =>
        {
            if (answer == TryAgain)
                _disk.StepsLeft = int.MaxValue;
            return answer;
        });
        var app = game.Driver.App;
        _disk.StepsLeft = 0;
        PlayedGame.Tap("B");
        Assert.False(app.MayQuit());
        // The level must continue.
        PlayedGame.Tap("A");
        game.RunUntilShown(ScreenNames.WinScreen2);

        answer = Leave;
        Assert.True(app.MayQuit());
        Assert.NotNull(app.SaveFailure);
        answer = TryAgain;
        Assert.True(app.MayQuit());
        Assert.Null(app.SaveFailure);
    }

    /// <param name="answer">Returns the index of the player's answer when the game can't save while it is being closed.</param>
    PlayedGame BeginOnDisk(Func<int> answer)
    {
        var game = new PlayedGame(change: platform => platform with { OpenSaveFolder = _ => _disk, Ask = (_, _) => answer() });
        game.Driver.App.WantsToQuit += UnsavedProgress.MayQuit;
        game.SetLevels(extraMoves: 10, "aAbB", "aA");
        game.Play();
        return game;
    }

    static void RunUntilToldBriefly(PlayedGame game) =>
        Assert.True(game.Driver.RunUntil(static () => App.Current.World.Find<WarningScreen>()?.Object.Find<Label>()!.Text == Say("SaveError.Short")));

    static string[] TextsOf(string screen) =>
        [.. ServiceLocator.UI.TryGet<BaseScreen>(screen)!.Object.FindAll<Label>().Select(static label => label.Text)];
}
