using DataStorage;
using Driver;
using Gameplay.Configs;
using UI.RoadMap;

namespace GameTests.UI.RoadMap;

public class RoadMapServiceTests
{
    [Fact]
    public void AStageOpensWhenThePreviousOneIsCompleteWithEnoughStars()
    {
        using var game = new GameDriver().WithData();
        Data.Configs.RoadMap.InitWithRemote("""
            {"RoadMapStageData": [{"CountLevels": 2, "PriceUnlock": 5}, {"CountLevels": 3}]}
            """);
        var map = new RoadMapService(new RoadMapFactory());
        var progress = Data.Meta.RoadMapData;
        progress.LoadWithoutWins();
        Win(1, stars: 1);
        Assert.Equal((1, 3), map.GetRoadMapLevelsRange());      // the end is the first level of the next stage
        Win(2, stars: 3);
        Assert.Equal((3, 6), map.GetRoadMapLevelsRange());      // the next levels can be played even while the gate is closed
        Assert.False(map.CanUnlockNewStage());
        // A second star in the first level makes five.
        progress.TryUpdateCountStars(1, 2, out _);
        Assert.True(map.CanUnlockNewStage());
        // The stars alone don't open it.
        Data.Meta.CurrentLevel.Value = 2;
        Assert.False(map.CanUnlockNewStage());
        Data.Meta.CurrentLevel.Value = 3;

        Assert.False(map.IsReplayLevel());
        progress.SetCurrentLevel(1);
        Assert.True(map.IsReplayLevel());
        Data.Configs.RoadMap.InitWithRemote("""{"Enable": false}""");
        Assert.Equal((false, false), (map.IsReplayLevel(), map.CanUnlockNewStage()));

        void Win(int level, int stars)
        {
            progress.TryUpdateCountStars(level, stars, out _);
            Data.Meta.CurrentLevel.Value = level + 1;
            progress.SetCurrentLevel(level + 1);
        }
    }

    [Fact]
    public void TheNewestLevelComesNextAfterTheMapHadNoStages()
    {
        using var game = new GameDriver().WithData().AtLevel(3);
        // The levels of a map without stages begin with 0.
        Data.Meta.RoadMapData.Load(new RoadMapConfig().GetLevelStart(3), 3);
        Assert.Equal(3, new RoadMapService(new RoadMapFactory()).LevelToContinue);
    }
}
