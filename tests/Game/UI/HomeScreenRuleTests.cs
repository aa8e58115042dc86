using DataStorage;
using Driver;
using UI;

namespace GameTests.UI;

public class HomeScreenRuleTests
{
    [Theory]
    // The first level always starts without the home screen.
    [InlineData(1, Hearts.None, Rules.RoadMap | Rules.Forced, false)]
    // Before the level that makes it available, it is shown only if it is forced, or if the player has no hearts left.
    [InlineData(2, Hearts.Some, Rules.RoadMap, false)]
    [InlineData(2, Hearts.Some, Rules.RoadMap | Rules.Forced, true)]
    [InlineData(3, Hearts.None, Rules.RoadMap, true)]
    [InlineData(3, Hearts.Off, Rules.RoadMap, false)]
    // With a road map, it is available from level 5 on, and can't be skipped.
    [InlineData(4, Hearts.Some, Rules.RoadMap, false)]
    [InlineData(5, Hearts.Some, Rules.RoadMap, true)]
    [InlineData(5, Hearts.Some, Rules.RoadMap | Rules.Skipped, true)]
    // Without a road map, it is available from level 4 on, and can be skipped, unless the player has no hearts left.
    [InlineData(4, Hearts.Some, Rules.None, true)]
    [InlineData(4, Hearts.Some, Rules.Skipped, false)]
    [InlineData(4, Hearts.None, Rules.Skipped, true)]
    [InlineData(4, Hearts.Off, Rules.Skipped, false)]
    public void TheHomeScreenIsShownFromItsLevelOn(int level, Hearts hearts, Rules rules, bool isShown)
    {
        using var game = new GameDriver().WithServices();
        Data.Configs.Start.InitWithRemote($$"""{"HomeScreenAvailableLevel": 4, "SkipShowHomeScreen": {{Json(rules.HasFlag(Rules.Skipped))}}}""");
        Data.Configs.RoadMap.InitWithRemote($$"""{"HomeScreenAvailableLevel": 5, "Enable": {{Json(rules.HasFlag(Rules.RoadMap))}}, "RoadMapStageData": [{"CountLevels": 10}]}""");
        Data.Configs.Heart.InitWithRemote($$"""{"EnableHearts": {{Json(hearts != Hearts.Off)}}}""");
        Data.Meta.HeartsAmount.Value = hearts == Hearts.Some ? 1 : 0;
        Data.Meta.CurrentLevel.Value = level;
        Data.Meta.ForceShowHomeScreen = rules.HasFlag(Rules.Forced);
        Assert.Equal(isShown, UIUtility.CanShowHomeScreen());

        static string Json(bool value) => value ? "true" : "false";
    }

    public enum Hearts { Off, None, Some }

    [Flags]
    public enum Rules { None = 0, RoadMap = 1, Forced = 2, Skipped = 4 }
}
