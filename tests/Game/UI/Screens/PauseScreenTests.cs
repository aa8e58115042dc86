using DataStorage;
using Driver;
using Engine.Interface;
using Kesh.Services;
using Look;
using Services;
using UI;
using UI.Screens;

namespace GameTests.UI.Screens;

public sealed class PauseScreenTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();
    readonly PauseService _pause = LocalServiceContainer.Register(new PauseService());
    readonly List<string> _exits = [];

    public PauseScreenTests()
    {
        Data.Gameplay.Core.GameMode = GameMode.Game;
        Data.Gameplay.Core.OnExit += isRestart => _exits.Add($"{(isRestart ? "restart" : "leave")}{(Data.Meta.ForceShowHomeScreen ? ", home" : "")}");
        // Stands for the board of a level in which something has counted.
        Data.Meta.SavedLevel.Value = "{}";
        Data.Meta.CurrentLevel.Value = 9;
        Data.Meta.RoadMapData.SetCurrentLevel(9);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Pause.Home", false, "", "leave, home")]
    [InlineData("Pause.Restart", false, "", "restart")]
    [InlineData("Pause.Home", true, "Confirm.Leave", "leave, home")]
    [InlineData("Pause.Restart", true, "Confirm.Restart", "restart")]
    [InlineData("Pause.Home", true, "Confirm.KeepPlaying", "")]
    [InlineData("Pause.Restart", true, "Confirm.KeepPlaying", "")]
    public async Task LeavingALevelMustBeConfirmedIfSomethingIsAtStake(string choice, bool hasHearts, string answer, string exit)
    {
        Data.Configs.Heart.InitWithRemote($$"""{"EnableHearts": {{(hasHearts ? "true" : "false")}}}""");
        // The opposite of what the choice requires, so that the choice must change it.
        Data.Meta.ForceShowHomeScreen = choice != "Pause.Home";
        var screen = await Show();
        Click(choice);
        if (answer.Length > 0)
        {
            Assert.Empty(_exits);
            Click(answer);
        }
        Assert.Equal(exit, string.Join("; ", _exits));
        Assert.Equal(ScreenNames.PauseScreen2, ServiceLocator.UI.TopPanelName);
        Assert.True(_pause.IsPaused);
        screen.Close();
        _game.Run(0.3f);
        Assert.False(_pause.IsPaused);
    }

    [Fact]
    public async Task ALevelWonDuringTheConfirmationIsNotLost()
    {
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": true}""");
        await Show();
        Click("Pause.Home");
        Data.Gameplay.Core.GameMode = GameMode.Win;
        Click("Confirm.Leave");
        Assert.Empty(_exits);
    }

    [Theory]
    [InlineData(9, 9, true)]
    [InlineData(9, 4, true)]
    [InlineData(1, 1, false)]
    public async Task ThePauseScreenNamesTheLevelAndLeadsHomeIfPossible(int current, int played, bool hasHome)
    {
        Data.Meta.CurrentLevel.Value = current;
        Data.Meta.RoadMapData.SetCurrentLevel(played);
        var screen = await Show();
        Assert.Equal(Say("PopUp.Pause.Level", played), screen.Object.Find<TitleRibbon>()!.Label.Text);
        Assert.Equal(hasHome, screen.Object.FindAll<Label>().Any(static label => label.Text == Say("Pause.Home")));
    }

    async Task<PauseScreen> Show()
    {
        var screen = await ServiceLocator.UI.Show<PauseScreen>(ScreenNames.PauseScreen2);
        _game.Run(0.5f);
        return screen;
    }

    void Click(string key)
    {
        _game.Click(Say(key));
        _game.Run(0.5f);
    }
}
