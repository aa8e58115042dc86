using DataStorage;
using Engine;
using Infrastructure.JsonLevel;
using Services;
using Start;
using UI;

namespace GameTests.Gameplay.Sequence;

public sealed class LevelLoadTests : IDisposable
{
    /// <summary>A level with an arrow whose last cell isn't beside the others.</summary>
    const string Torn = """{"XSize": 4, "YSize": 1, "Revedo": [{"Indices": [0, 1, 3]}]}""";

    const string InvalidJson = "{";
    const string Missing = "";
    const string OneArrow = "aA", TwoArrows = "aAbB";

    readonly PlayedGame _game = new();

    static Meta Meta => Data.Meta;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, OneArrow, TwoArrows)]
    [InlineData(3, Missing, InvalidJson, Torn, OneArrow)]
    public void UnplayableLevelsAreSkipped(int playableIndex, params string[] levels)
    {
        _game.SetLevels(extraMoves: 10, levels);
        _game.Play();
        Assert.Equal((1, 10 + 1, $"drawn-{playableIndex}"), (PlayedGame.Board.Revedo.Count, Data.Gameplay.MovesAtStart, Data.Gameplay.PoolID));
        Assert.Equal((playableIndex, playableIndex), (Meta.CurrentLevelIndex.Value, Meta.GoldLevelPool.HigherPassedUsualLevelIndex.Value));
        // The level's asset is released as soon as it has been read.
        Assert.False(Data.Preloads.CurrentLevel!.IsValid);
    }

    [Theory]
    [InlineData("")]
    [InlineData("not downloaded yet")]
    public void ThePlayersPositionIsKeptIfNoLevelIsPlayable(string group)
    {
        _game.SetLevels($"\"Label\": \"{group}\"", Missing, Torn, InvalidJson);
        Data.Configs.Levels.MaxAttemptsLoadLevel = 5;
        (Meta.CurrentLevelIndex.Value, Meta.GoldLevelPool.HigherPassedUsualLevelIndex.Value) = (1, 1);
        _game.Begin();
        _game.Driver.Run(5);
        Assert.Contains(_game.Errors, static error => error.Contains("Failed to load valid level after 5 attempts."));
        Assert.Equal((1, 1, 0), (Meta.CurrentLevelIndex.Value, Meta.GoldLevelPool.HigherPassedUsualLevelIndex.Value, Meta.GoldLevelPool.MissingLevels.Count));
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.GameScreen));
    }

    [Fact]
    public void AnUnplayableReplayStartsTheNewestLevelInstead()
    {
        _game.SetLevels(extraMoves: 10, Missing, OneArrow, TwoArrows);
        Meta.CurrentLevel.Value = 7;
        (Meta.CurrentLevelIndex.Value, Meta.GoldLevelPool.HigherPassedUsualLevelIndex.Value) = (2, 2);
        // The newest level is in progress, and continues.
        (Meta.LevelInProgress.Value, Meta.SavedLevel.Value, Meta.RemainingLevelValue.Value) = (7, PlayedGame.JsonOf(TwoArrows), 5);
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        Meta.RoadMapData.SetCurrentLevel(1);
        _game.GoToBoard();
        Assert.Equal((5, 2, 7), (Meta.RemainingLevelValue.Value, Meta.CurrentLevelIndex.Value, Meta.RoadMapData.ViewLevel));
    }

    [Fact]
    public void TheMapKnowsWhichLevelWasWonEvenIfAnUpdateHasExchangedIt()
    {
        _game.SetLevels(extraMoves: 10, OneArrow);
        Meta.RoadMapData.LoadWithoutWins();
        // The player had started a level of the golden pool before the usual levels became more.
        Meta.RoadMapData.SetCurrentLevelData(viewLevel: 1, loopedIndex: 5, poolOrder: 5, LevelSource.GoldenLevelsR0);
        _game.Play();
        Assert.Equal((true, new LevelBlockData(IndexLevel: 0, CountStars: 0, LevelSource.UsualLevels, PoolOrder: 0)), Meta.RoadMapData.TryGetCurrentLevelData(1));
    }

    [Theory]
    // Counts as the saved level, although its board is larger: the saved board is cropped to its arrows.
    [InlineData("""
        ....
        .aAb
        ...B
        """, 5, true)]
    // Without moves left, the saved level counts as lost, and that costs a heart.
    [InlineData("""
        aAb
        ..B
        """, 0, false)]
    [InlineData("""
        aAB
        ..b
        """, 5, false)]
    [InlineData("aA", 5, false)]
    public void TheLevelInProgressIsResumedIfItIsSelected(string chosen, int movesLeft, bool isResumed)
    {
        const string Saved = """
            aAb
            ..B
            """;
        var level = DrawnLevel.Parse(Saved);
        level.Revedo![1].isCollected = true;
        Meta.SavedLevel.Value = SaveUtility.GetJsonFromLevelDto(level);
        Meta.RemainingLevelValue.Value = movesLeft;
        // Without the date of the first start, the game would reset the hearts.
        Meta.FirstStartDate.Value = App.UtcNow;
        Meta.HeartsAmount.Value = 3;
        Meta.ReviveCount.Value = 2;
        _game.SetLevels(extraMoves: 10, chosen);
        _game.Play();
        Assert.Equal(isResumed, PlayedGame.Board.Revedo[^1].Collected);
        Assert.Equal((movesLeft > 0 ? 3 : 2, isResumed ? 2 : 0), (Meta.HeartsAmount.Value, Meta.ReviveCount.Value));
        Assert.Equal(isResumed ? movesLeft : PlayedGame.Board.Revedo.Count + 10, Meta.RemainingLevelValue.Value);
    }

    [Fact]
    public void MovesLeftWithoutASavedBoardAreIgnored()
    {
        Meta.RemainingLevelValue.Value = 3;
        _game.SetLevels(extraMoves: 10, OneArrow);
        _game.Play();
        Assert.Equal(10 + 1, Meta.RemainingLevelValue.Value);
    }
}
