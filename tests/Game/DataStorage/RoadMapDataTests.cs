using DataStorage;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Services;

namespace GameTests.DataStorage;

public class RoadMapDataTests
{
    readonly Dictionary<string, object> _store = [];
    readonly RoadMapData _roadMap;

    public RoadMapDataTests()
    {
        PlayerPrefsCollection.Init(new DictionaryBackend(_store));
        _roadMap = new();
    }

    string Stored => (string)_store["Meta.RoadMapData"];

    [Fact]
    public void LevelsFromBeforeTheRoadMapCountAsWon()
    {
        Assert.Throws<InvalidOperationException>(() => _roadMap.ViewLevel);
        // Adds the levels from 3 to before 6 with three stars each. The selected level is still 1.
        _roadMap.Load(startLevel: 3, countLevels: 6);
        Assert.Equal((1, 3, 9), (_roadMap.ViewLevel, _roadMap.CountCompletedLevels, _roadMap.StarsCount));
        Assert.Equal((true, new LevelBlockData(IndexLevel: 4, CountStars: 3, LevelSource.UsualLevels, PoolOrder: 4)), _roadMap.TryGetCurrentLevelData(5));
        Assert.Equal((false, default), _roadMap.TryGetCurrentLevelData(6));
        // Reads the stored levels again, and adds no others.
        _roadMap.Load(startLevel: 6, countLevels: 6);
        Assert.Equal(3, _roadMap.CountCompletedLevels);
    }

    [Fact]
    public void TheBestNumberOfStarsIsKept()
    {
        _roadMap.Load(startLevel: 1, countLevels: 1);
        _roadMap.SetCurrentLevelData(1, loopedIndex: 0, poolOrder: 0, LevelSource.UsualLevels);
        // A known level keeps its source.
        _roadMap.SetCurrentLevelData(1, loopedIndex: 9, poolOrder: 9, LevelSource.GoldenLevelsR0);
        var raised = new List<int>();
        _roadMap.OnChangedStarsCount += stars =>
        {
            raised.Add(stars);
            // The event is raised before the new number is stored.
            Assert.Contains("\"CountStars\":0", Stored);
        };
        Assert.True(_roadMap.TryUpdateCountStars(1, countStars: 2, out var added));
        Assert.Equal(2, added);
        Assert.False(_roadMap.TryUpdateCountStars(1, countStars: 1, out added));
        Assert.Equal(0, added);
        _roadMap.SetCurrentLevelData(2, loopedIndex: 1, poolOrder: 0, LevelSource.UsualLevels);
        _roadMap.SetCurrentLevel(2);
        Assert.Equal("""{"CurrentLevel":2,"LevelBlockData":{"1":{"IndexLevel":0,"CountStars":2,"LevelSource":0,"PoolOrder":0},"2":{"IndexLevel":1,"CountStars":0,"LevelSource":0,"PoolOrder":0}}}""", Stored);
        Assert.Equal([2], raised);
        Assert.True(_roadMap.TryUpdateCountStars(7, countStars: 3, out added));
        Assert.Equal((3, 5), (added, _roadMap.StarsCount));
    }

    [Fact]
    public void ALevelCountsForThreeStarsEvenIfMoreWereStored()
    {
        _store["Meta.RoadMapData"] = """{"LevelBlockData": {"1": {"CountStars": 9}}}""";
        _roadMap.Load(startLevel: 1, countLevels: 2);
        Assert.Equal(3, _roadMap.StarsCount);
    }

    [Fact]
    public void ANewStageKeepsOnlyItsOwnStars()
    {
        // The levels 1 to 3 have three stars each.
        _roadMap.Load(startLevel: 1, countLevels: 4);
        _roadMap.TryUpdateCountStars(4, countStars: 2, out _);
        var starsLeft = -1;
        _roadMap.OnChangedStarsCount += stars =>
        {
            starsLeft = stars;
            // The event is raised after the levels were removed from the store.
            Assert.DoesNotContain("\"3\"", Stored);
        };
        _roadMap.SpendStarsBefore(4);
        Assert.Equal((2, 1, 2), (starsLeft, _roadMap.CountCompletedLevels, _roadMap.GetCountStars(4)));
    }
}
