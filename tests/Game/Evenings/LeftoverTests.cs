using DataStorage;
using Engine;
using Look;
using UI;
using UI.Components;

namespace GameTests.Evenings;

public sealed class LeftoverTests : IDisposable
{
    // Capitals are the heads of arrows. Only B and D are free at first. There is one move for each arrow.
    const string Level = """
        aAbB
        cCdD
        """;

    readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnEndedLevelLeavesNoObjectsBehind()
    {
        // All features are unlocked by this level.
        Data.Meta.CurrentLevel.Value = 40;
        // With -1, the number of revives has no limit.
        Data.Configs.LevelReviveConfig.InitWithRemote("""{"CountRevives": -1, "RevivePrices": [10], "ExtraSteps": {"GoldValue": 2}}""");
        _game.SetLevels(extraMoves: 0, Level);
        _game.Play();
        // Runs once before counting, as the first run creates objects that are reused later.
        EndLevelsInAllWays();
        var before = Leftovers.Count();
        for (var i = 0; i < 5; i++)
            EndLevelsInAllWays();
        Assert.Equal("", Leftovers.Compare(before, Leftovers.Count()));
        Assert.Empty(_game.Errors);
    }

    void EndLevelsInAllWays()
    {
        Data.Meta.HeartsAmount.Value = 5;
        Win();
        Lose();
        Leave();
        Restart();
        _game.Driver.Run(5);
        App.Current.Store.Saved.Wait();
    }

    void Win()
    {
        PlayedGame.Tap("BADC");
        _game.RunUntilShown(ScreenNames.WinScreen2);
        _game.GoToBoard();
    }

    void Lose()
    {
        // After two mistakes there are no moves left for A and C.
        PlayedGame.Tap("ACBD");
        _game.Press<GoldButton>();
        PlayedGame.Tap("CA");
        _game.RunUntilShown(ScreenNames.WinScreen2);
        _game.GoToBoard();

        PlayedGame.Tap("ACBD");
        _game.Press<CloseButton>();
        _game.Press("Give up");
        _game.GoToBoard();
    }

    void Leave()
    {
        PlayedGame.Tap("B");
        Data.Gameplay.Core.ExitGame(restart: false);
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.GoToBoard();
    }

    void Restart()
    {
        PlayedGame.Tap("B");
        Data.Gameplay.Core.ExitGame(restart: true);
        _game.Driver.Step();
        _game.GoToBoard();
    }
}
