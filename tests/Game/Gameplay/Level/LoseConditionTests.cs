using System.Numerics;
using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Gameplay.Level;
using Gameplay.Sequence.ReviveElement;
using Kesh.Services;
using Services;
using Services.InfiniteMovesBooster;
using UI.Components;

namespace GameTests;

public sealed class LoseConditionTests : IDisposable
{
    /// <summary>A board for <see cref="DrawnLevel"/>, in which each arrow is a letter, with a capital for its head.</summary>
    const string Board = """
        aA.bB
        cC.dD
        """;

    /// <summary>The value that leaves a single move, as each of the board's four arrows adds one.</summary>
    const int OneMove = -3;

    readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, "ACBD", "no moves")]
    [InlineData(0, "BDAC", "won")]
    [InlineData(1, "AAABDCA", "won")]       // further taps on a blocked arrow are free
    public void MovesRunOutUnlessTheLastOneEmptiesTheBoard(int value, string taps, string end)
    {
        _game.Play(Board, LoseConditionType.Steps, value);
        _game.Tap(taps);
        _game.Driver.Run(1);
        Assert.Equal((0, end), (_game.Conditions.GetValue(), Assert.Single(_game.Ends)));
    }

    [Fact]
    public void TimeRunsDuringPlayFromTheFirstMoveOn()
    {
        _game.Play(Board, LoseConditionType.Time, 60);
        _game.Driver.Run(5);
        Assert.Equal(60, _game.Conditions.GetValue());
        _game.Tap("B");
        AssertTimeRuns(10, by: 10);

        // Requests overlapping pauses, and changes the game mode meanwhile.
        ServiceLocator.Pause.PauseRequest();
        ServiceLocator.Pause.PauseRequest();
        Data.Gameplay.Core.GameMode = GameMode.Tutorial;
        Data.Gameplay.Core.GameMode = GameMode.Game;
        ServiceLocator.Pause.UnpauseRequest();
        AssertTimeRuns(5, by: 0);
        ServiceLocator.Pause.UnpauseRequest();
        AssertTimeRuns(10, by: 10);
        _game.Driver.App.SetFocused(false);
        AssertTimeRuns(5, by: 0);
        _game.Driver.App.SetFocused(true);
        Data.Gameplay.Core.GameMode = GameMode.Revive;
        AssertTimeRuns(5, by: 0);

        _game.Resume(LoseConditionType.Time);
        AssertTimeRuns(10, by: 10);
        _game.Driver.Run(31);
        Assert.Equal(["no time"], _game.Ends);
    }

    [Fact]
    public void ALevelCanBeResumedInItsLastSecond()
    {
        _game.Play(Board, LoseConditionType.Time, 5);
        _game.Tap("B");
        _game.Driver.Run(4.5f);
        Assert.Equal(1, Data.Meta.RemainingLevelValue.Value);
        _game.Resume(LoseConditionType.Time);
        Assert.False(_game.Conditions.IsLevelLost());
    }

    [Fact]
    public void ATimerElementShowsTheTimeLeftInTheLevel()
    {
        _game.Play(Board, LoseConditionType.Time, 65);
        var time = new Label();
        _game.Driver.Show(new LevelTimerElement(time));
        Assert.Equal("01:05", time.Text);
        _game.Tap("B");
        _game.Driver.Run(9.5f);
        Assert.Equal("00:56", time.Text);
        // The next level has no time limit.
        _game.Play(Board);
        Assert.Equal("00:00", time.Text);
    }

    [Fact]
    public void TheTimeDoesNotRunOutDuringAClick()
    {
        _game.Play(Board, LoseConditionType.Time, 5);
        _game.Tap("B");
        _game.Driver.Run(4.95f);
        _game.Driver.Press(Vector2.Zero);
        _game.Driver.Run(GameDriver.ClickSeconds);
        _game.Driver.Release();
        Assert.Empty(_game.Ends);
        _game.Driver.Run(0.1f);
        Assert.Equal(["no time"], _game.Ends);
    }

    /// <summary>Otherwise it could neither be won nor lost.</summary>
    [Fact]
    public void ATimedLevelWithoutAValueEnds()
    {
        _game.Play(Board, LoseConditionType.Time, 0);
        _game.Tap("B");
        _game.Driver.Run(1.1f);
        Assert.Equal(["no time"], _game.Ends);
    }

    [Fact]
    public void ABlockedTapCostsSeconds()
    {
        Data.Configs.Core.InitWithRemote("""{"TimeCostLockedClick": 2.5}""");
        _game.Play(Board, LoseConditionType.Time, 5);
        var lost = new List<int>();
        ((LoseConditionTimer)_game.Conditions.GetCondition(LoseConditionType.Time)!).TimeDecreased += lost.Add;
        _game.Tap("AC");
        // The event has whole seconds, but both taps together cost all five.
        Assert.Equal([2, 2], lost);
        Assert.Equal(["no time"], _game.Ends);
    }

    [Fact]
    public void TimeThatRunsOutDuringATutorialEndsTheLevelAfterIt()
    {
        Data.Configs.Core.InitWithRemote("""{"TimeCostLockedClick": 5}""");
        _game.Play(Board, LoseConditionType.Time, 5);
        Data.Gameplay.Core.GameMode = GameMode.Tutorial;
        _game.Tap("A");
        Assert.Empty(_game.Ends);
        Data.Gameplay.Core.GameMode = GameMode.Game;
        Assert.Equal(["no time"], _game.Ends);
    }

    [Fact]
    public void AnEmptyBoardWinsDuringATutorialEvenIfTheTimeIsUp()
    {
        Data.Configs.Core.InitWithRemote("""{"TimeCostLockedClick": 5}""");
        _game.Play("aA.bB", LoseConditionType.Time, 5);
        Data.Gameplay.Core.GameMode = GameMode.Tutorial;
        _game.Tap("ABA");
        _game.Driver.Run(1);
        Assert.Equal(["won"], _game.Ends);
    }

    [Fact]
    public void RevivingWithAnEmptyBoardWinsTheLevel()
    {
        Data.Configs.Core.InitWithRemote("""{"TimeCostLockedClick": 5}""");
        _game.Play("aA.bB", LoseConditionType.Time, 5);
        // The first tap uses up the time, and the others empty the board before the revive.
        _game.Tap("ABA");
        _game.Driver.Run(1);
        Assert.Equal(["no time"], _game.Ends);
        Data.Gameplay.ReviveValue = 10;
        new ReviveRiruvuLevelElement().Start([]);
        _game.Driver.Run(1);
        Assert.Equal((10, "won"), (_game.Conditions.GetValue(), _game.Ends[^1]));
    }

    [Theory]
    [InlineData(LoseConditionType.Steps, 10 + 4)]
    [InlineData(LoseConditionType.Time, 10)]
    public void InfiniteMovesStopTheCount(LoseConditionType condition, int expected)
    {
        Data.Configs.Boosters.InitWithRemote("""{"Boosters": [], "InfiniteMovesData": {"Enable": true}}""");
        Data.Meta.InfiniteMovesExpireDate.Value = App.UtcNow.AddMinutes(1);
        GlobalServiceContainer.Register(new InfiniteMovesService());
        _game.Play(Board, condition, 10);
        _game.Tap("AB");
        _game.Driver.Run(30);
        Assert.Equal(expected, _game.Conditions.GetValue());
        _game.Driver.Run(31);
        _game.Tap("D");
        _game.Driver.Run(1);
        Assert.InRange(_game.Conditions.GetValue(), 0, expected - 1);
    }

    [Fact]
    public void ThePreviousLevelNoLongerAffectsTheCount()
    {
        _game.Play(Board, LoseConditionType.Steps, OneMove);
        _game.Play(Board, LoseConditionType.Steps, 10);
        _game.Tap("B");
        Assert.Equal((10 + 4 - 1, 10 + 4 - 1), (_game.Conditions.GetValue(), Data.Meta.RemainingLevelValue.Value));
        Assert.Empty(_game.Ends);
    }

    [Fact]
    public void ALostLevelIsNotSaved()
    {
        // The 3 is a block that opens after three arrows, so A can never leave.
        _game.Play("aA3bB", LoseConditionType.Steps, 0);
        Data.Gameplay.Core.LoseNoMoreMoves += () =>
        {
            Data.Gameplay.Core.GameMode = GameMode.Lose;
            Data.Meta.SavedLevel.Value = "";
        };
        _game.Tap("A");
        Assert.True(Data.Meta.HasSavedLevel);
        _game.Tap("B");
        _game.Driver.Run(10);
        Assert.False(Data.Meta.HasSavedLevel);
    }

    [Theory]
    [InlineData("B")]       // flies off
    [InlineData("A")]       // is blocked
    public void TheNextLevelCanStartDuringTheTapThatLosesOne(string tap)
    {
        _game.Play(Board, LoseConditionType.Steps, OneMove);
        Data.Gameplay.Core.LoseNoMoreMoves += () => _game.Play(Board, LoseConditionType.Steps, 10);
        var misses = 0;
        _game.LevelController.OnLockedClick += () => misses++;
        _game.Tap(tap);
        Assert.Equal((10 + 4, 10 + 4, 0), (_game.Conditions.GetValue(), Data.Meta.RemainingLevelValue.Value, misses));
        _game.Tap("BDAC");
        _game.Driver.Run(10);
        Assert.Equal(["no moves", "won"], _game.Ends);
        Assert.Empty(_game.Board.AllViews);
    }

    [Fact]
    public void StarsAreLostByBlockedTaps()
    {
        _game.Play(Board, LoseConditionType.Stars, 0);
        // A level has at least one star, and at most three.
        Assert.Equal(1, _game.Conditions.GetValue());
        _game.Conditions.GetCondition(LoseConditionType.Stars)!.AddExtraValue(5);
        Assert.Equal(3, _game.Conditions.GetValue());
        _game.Tap("ACAB");
        Assert.Equal(1, _game.Conditions.GetValue());
        _game.Tap("DA");
        Assert.Empty(_game.Ends);
    }

    void AssertTimeRuns(float seconds, int by)
    {
        var before = _game.Conditions.GetValue();
        _game.Driver.Run(seconds);
        Assert.InRange(before - _game.Conditions.GetValue(), by - 1, by);
    }
}
