using DataStorage;
using Driver;
using UI;

namespace GameTests.UI;

public class HomeScreenRuleTests
{
    [Theory]
    // The first level always starts without the home screen.
    [InlineData(1, true, Hearts.None, true, false)]
    // Until the home screen is available, it is shown only if it is forced, or if a player has no hearts left.
    [InlineData(2, false, Hearts.Some, true, false)]
    [InlineData(2, true, Hearts.Some, true, true)]
    [InlineData(3, false, Hearts.None, true, true)]
    [InlineData(3, false, Hearts.Off, true, false)]
    // With a road map, the home screen is available from level 5 on, and can't be skipped. Without one, it is from level 4 on.
    [InlineData(4, false, Hearts.Some, true, false)]
    [InlineData(5, false, Hearts.Some, true, true)]
    [InlineData(4, false, Hearts.Some, false, true)]
    [InlineData(4, false, Hearts.Some, false, false, true)]
    [InlineData(4, false, Hearts.None, false, true, true)]
    [InlineData(4, false, Hearts.Off, false, false, true)]
    [InlineData(5, false, Hearts.Some, true, true, true)]
    public void TheHomeScreenIsShownFromItsLevelOn(int level, bool isForced, Hearts hearts, bool hasRoadMap, bool expected, bool skips = false)
    {
        using var game = new GameDriver().WithServices();
        Data.Configs.Start.InitWithRemote($$"""{"HomeScreenAvailableLevel": 4, "SkipShowHomeScreen": {{Json(skips)}}}""");
        Data.Configs.RoadMap.InitWithRemote($$"""{"HomeScreenAvailableLevel": 5, "Enable": {{Json(hasRoadMap)}}, "RoadMapStageData": [{"CountLevels": 10}]}""");
        Data.Configs.Heart.InitWithRemote($$"""{"EnableHearts": {{Json(hearts != Hearts.Off)}}}""");
        Data.Meta.HeartsAmount.Value = hearts == Hearts.None ? 0 : 1;
        Data.Meta.CurrentLevel.Value = level;
        Data.Meta.ForceShowHomeScreen = isForced;
        Assert.Equal(expected, UIUtility.CanShowHomeScreen());

        static string Json(bool value) => value ? "true" : "false";
    }

    public enum Hearts { Off, None, Some }
}
