using Gameplay.Configs;

namespace GameTests;

public class LevelListTests
{
    [Theory]
    [InlineData(5, 1, 4, 4)]
    [InlineData(5, 1, 5, 1)]
    [InlineData(5, 1, 8, 4)]
    [InlineData(5, 1, 9, 1)]
    // If the repetition starts beyond the list, only the last level repeats. If it starts before the list, all levels do.
    [InlineData(5, 9, 5, 4)]
    [InlineData(5, 9, 12, 4)]
    [InlineData(5, -3, 7, 2)]
    [InlineData(5, 1, -1, 0)]
    public void TheListRepeatsFromItsConfiguredLevel(int levels, int repeatFrom, int index, int expected)
    {
        var config = new LevelsConfig();
        config.InitWithRemote($$"""{"Levels": [{{Levels(levels)}}], "RepeatLevelsFrom": {{repeatFrom}}}""");
        var (looped, level) = config.GetLevelDataByIndex(index);
        Assert.Equal((expected, $"level {expected}"), (looped, level.LevelName));
    }

    [Fact]
    public void AnEmptyListReturnsALevelWithoutAName()
    {
        var (index, level) = new LevelsConfig().GetLevelDataByIndex(12);
        Assert.Equal((0, ""), (index, level.LevelName));
        Assert.Equal((0, null), new GoldenPoolLevelsConfig().GetLevelDataByIndex(12));
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(6, 6)]
    [InlineData(7, 0)]
    [InlineData(10, 3)]
    public void TheGoldenPoolRepeats(int index, int expected)
    {
        var config = new GoldenPoolLevelsConfig();
        config.InitWithRemote($$"""{"Levels": [{{Levels(7)}}]}""");
        var (looped, level) = config.GetLevelDataByIndex(index);
        Assert.Equal((expected, $"level {expected}"), (looped, level!.LevelName));
    }

    [Fact]
    public void MirroringCanBeDisabledForALevel()
    {
        var config = new LevelsFlipConfig();
        config.InitWithRemote("""
            {"LevelFlipInfos": [
              {"IsHFlipDisabled": true},
              {"LevelLabel": "boat", "IsHFlipDisabled": true},
              {"LevelLabel": "boat", "IsVFlipDisabled": true}
            ]}
            """);
        // The last entry for a level replaces the others, and one without a level is ignored.
        Assert.True(config.IsFlipAvailableFor("boat", flipHorizontal: true, flipVertical: false));
        Assert.False(config.IsFlipAvailableFor("boat", flipHorizontal: true, flipVertical: true));
        Assert.True(config.IsFlipAvailableFor("Boat", flipHorizontal: true, flipVertical: true));
        // A level without a name can never be mirrored.
        Assert.False(config.IsFlipAvailableFor("", flipHorizontal: false, flipVertical: false));
    }

    /// <summary>All stages but the first repeat. The second has no price, so it costs a star for each of its levels.</summary>
    [Theory]
    [InlineData(1, 1, 10, 5)]
    [InlineData(10, 1, 10, 5)]
    [InlineData(11, 11, 20, 20)]
    [InlineData(45, 31, 15, 8)]
    [InlineData(46, 46, 20, 20)]
    [InlineData(65, 46, 20, 20)]
    [InlineData(66, 66, 15, 8)]
    [InlineData(81, 81, 20, 20)]
    [InlineData(116, 116, 20, 20)]
    public void StagesRepeatAfterTheLast(int level, int firstLevel, int levelCount, int price)
    {
        var map = RoadMap(repeatFrom: 1);
        Assert.Equal((firstLevel, levelCount, price), (map.GetLevelStart(level), map.GetCountCountLevels(level), map.GetPrice(level)));
    }

    [Fact]
    public void WithoutAValidStageTheDefaultOneIsUsed()
    {
        // There is no stage with the index 3, so all levels from 46 on are in the default stage.
        var map = RoadMap(repeatFrom: 3);
        Assert.Equal((46, 7, 7), (map.GetLevelStart(60), map.GetCountCountLevels(60), map.GetPrice(60)));
        // With a negative index, all stages repeat.
        Assert.Equal(46, RoadMap(repeatFrom: -1).GetLevelStart(55));
        Assert.Equal((0, 0), (new RoadMapConfig().GetLevelStart(3), new RoadMapConfig().GetPrice(3)));
        Assert.Equal((true, false), (map.Enable, new RoadMapConfig().Enable));
    }

    static RoadMapConfig RoadMap(int repeatFrom)
    {
        var map = new RoadMapConfig { DefaultData = new(CountLevels: 7, PriceUnlock: 0) };
        map.InitWithRemote($$"""
            {
              "RepeatDataFrom": {{repeatFrom}},
              "RoadMapStageData": [
                {"CountLevels": 10, "PriceUnlock": 5}, {"CountLevels": 20}, {"CountLevels": 15, "PriceUnlock": 8}
              ]
            }
            """);
        return map;
    }

    static string Levels(int count) => string.Join(',', Enumerable.Range(0, count).Select(index => $$"""{"LevelName": "level {{index}}"}"""));
}
