using DataStorage;
using Engine;
using Look;
using UI;
using UI.Components;

namespace GameTests.Evenings;

public sealed class LeftoverTests : IDisposable
{
    // Each arrow leads from its small letter to its capital. All point to the right, so B is in the way of A, and D in that of C.
    const string Level = """
        aAbB
        cCdD
        """;

    readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnEndedLevelLeavesNoObjectsBehind()
    {
        // By this level, all boosters, offers and events are unlocked. Any of them could leave objects behind.
        Data.Meta.CurrentLevel.Value = 40;
        // With -1, the number of revives has no limit.
        Data.Configs.LevelReviveConfig.InitWithRemote("""{"CountRevives": -1, "RevivePrices": [10], "ExtraSteps": {"GoldValue": 2}}""");
        // The player has four moves, one for each arrow.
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
        WinAfterRevival();
        GiveUp();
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

    void WinAfterRevival()
    {
        UseAllMoves();
        // Buys two more moves.
        _game.Press<GoldButton>();
        PlayedGame.Tap("CA");
        _game.RunUntilShown(ScreenNames.WinScreen2);
        _game.GoToBoard();
    }

    void GiveUp()
    {
        UseAllMoves();
        _game.Press<CloseButton>();
        _game.Press(Say("Confirm.GiveUp"));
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

    /// <summary>Taps A and C while they are blocked, so that no moves are left for them.</summary>
    void UseAllMoves()
    {
        PlayedGame.Tap("ACBD");
        _game.RunUntilShown(ScreenNames.LoseLevelStepsScreen);
    }
}
