using DataStorage;
using Driver;
using Engine.Interface;
using Engine.Windowing;
using Gameplay.Tutorials;
using Kesh.Services;
using PelkoKitWrapper.StandIn;
using PelkoWinStreak;
using Services;
using UI;
using UI.Components;

namespace GameTests.UI.Components;

public sealed class PauseAndRestartTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();
    readonly List<string> _calls = [];
    readonly PauseService _pause;

    public PauseAndRestartTests()
    {
        _pause = LocalServiceContainer.Register(new PauseService());
        // Without hearts, a restart costs nothing.
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": false}""");
        Data.Gameplay.Core.GameMode = GameMode.Game;
        // Stands for the board of a level in which something has counted.
        Data.Meta.SavedLevel.Value = "{}";
        Data.Gameplay.Core.OnExit += isRestart => _calls.Add(isRestart ? "restart" : "exit");
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void PausingCanBeDisabledDuringATutorial()
    {
        var showsPause = new List<bool>();
        var button = ShowButton(new PauseButton());
        button.Init();
        foreach (var tutorial in new ITutorial?[] { new Lesson(IsPauseAvailable: false), new Lesson(IsPauseAvailable: true), null })
        {
            Data.Gameplay.Core.Tutorial = tutorial;
            _game.Click(button);
            showsPause.Add(ServiceLocator.UI.IsShown(ScreenNames.PauseScreen2));
            ServiceLocator.UI.Hide(ScreenNames.PauseScreen2);
        }
        Assert.Equal([false, true, true], showsPause);
    }

    [Fact]
    public void WithNothingAtStakeTheLevelRestartsAtOnce()
    {
        // A restart must lead straight to the board.
        Data.Meta.ForceShowHomeScreen = true;
        ClickRestart();
        Assert.Equal(["restart"], _calls);
        Assert.Equal((GameMode.Exit, false), (Data.Gameplay.Core.GameMode, Data.Meta.ForceShowHomeScreen));
    }

    [Fact]
    public void TheLevelIsPausedDuringTheConfirmation()
    {
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": true}""");
        var button = ClickRestart();
        Assert.Equal((false, true), (button.Interactable, _pause.IsPaused));
        Answer("Confirm.KeepPlaying");
        Assert.Equal((true, false), (button.Interactable, _pause.IsPaused));
        Assert.Empty(_calls);

        _game.Click(button);
        _game.Run(0.5f);
        Answer("Confirm.Restart");
        Assert.Equal(["restart"], _calls);
    }

    [Fact]
    public void AConfirmationAfterTheEndOfTheLevelIsIgnored()
    {
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": true}""");
        ClickRestart();
        Data.Gameplay.Core.GameMode = GameMode.Lose;
        Answer("Confirm.Restart");
        Assert.Empty(_calls);
    }

    [Theory]
    [InlineData("", Conduct.Usual, "", 4)]
    [InlineData("WinStreak.Lose.GiveUp", Conduct.Usual, "restart", 0)]
    [InlineData("WinStreak.Lose.Save", Conduct.AtOnce, "restart", 4)]
    [InlineData("WinStreak.Lose.Save", Conduct.Cancelled, "restart", 0)]
    public void AVideoCanSaveTheWinStreak(string answer, Conduct videos, string expected, int streakAfterTheLoss)
    {
        LocalPublisher.Current.Advertisements.Conduct = videos;
        Data.Meta.CurrentLevel.Value = 9;
        Data.Configs.WinStreakConfig.InitWithRemote("""{"Enabled": true}""");
        var winStreak = GlobalServiceContainer.Get<WinStreak>()!;
        winStreak.Change(4);
        var button = ClickRestart();
        Answer("Confirm.Restart");
        Assert.True(ServiceLocator.UI.IsShown(PelkoWinStreak.Constants.LOSE_SCREEN_NAME));

        if (answer.Length > 0)
            Answer(answer);
        else
            _game.Press(Key.Escape);
        _game.Run(10);
        Assert.Equal(expected, string.Join(" ", _calls));
        Assert.Equal((true, false, ""), (button.Interactable, _pause.IsPaused, ServiceLocator.UI.TopPanelName));
        // The lost level resets the streak, unless the video has protected it.
        if (expected.Length > 0)
            winStreak.Reset();
        Assert.Equal(streakAfterTheLoss, winStreak.Model.CurrentValue);
    }

    RestartButton ClickRestart()
    {
        var button = ShowButton(new RestartButton());
        button.Init();
        _game.Click(button);
        _game.Run(0.5f);
        return button;
    }

    /// <summary>Shows the button on a canvas below all popups, as in the game.</summary>
    T ShowButton<T>(T button) where T : UiComponent
    {
        button.Place = Place.At(40, 40, 104, 104);
        ServiceLocator.UI.Canvas.Add(button);
        return button;
    }

    void Answer(string key)
    {
        _game.Click(Say(key));
        _game.Run(0.5f);
    }

    /// <summary>A tutorial that only decides about the pause.</summary>
    sealed record Lesson(bool IsPauseAvailable) : ITutorial
    {
        bool ITutorial.IsPauseAvailable() => IsPauseAvailable;
        public bool IsGamePlayInputsAvailable() => true;
        public bool IsGameTopPanelAvailable() => true;
        public bool IsGameBoostersPanelAvailable() => true;
    }
}
