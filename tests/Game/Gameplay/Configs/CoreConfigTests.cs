using Gameplay.Configs;
using Gameplay.Level.Revedo.View;

namespace GameTests;

public class CoreConfigTests
{
    readonly CoreConfig _config = new();

    [Theory]
    // Half a coin is rounded to the even number.
    [InlineData("""{"RewardValue": 2.5}""", 20, 2, 22, "+2")]
    [InlineData("""{"RewardValue": 3.5}""", 20, 4, 24, "+4")]
    [InlineData("""{"RewardValue": 0.25, "UseMultiplier": true}""", 10, 2, 12, "+2")]
    [InlineData("""{"RewardValue": 3, "UseMultiplier": true, "CountingType": "Override", "DisplayMultiplier": true}""", 20, 60, 60, "x3")]
    [InlineData("""{"RewardValue": 10, "DisplayMultiplier": true}""", 30, 10, 40, "x1.33")]
    [InlineData("""{"RewardValue": 10, "DisplayMultiplier": true}""", 0, 10, 10, "+10")]
    // An unknown way of counting leaves the total as it is.
    [InlineData("""{"RewardValue": 10, "CountingType": 7}""", 20, 10, 20, "+10")]
    public void WatchingAnAdvertisementIncreasesTheReward(string extraReward, int reward, int extra, int total, string text)
    {
        _config.InitWithRemote($$"""{"ExtraReward": {{extraReward}}}""");
        Assert.Equal((extra, total, text), (_config.GetExtraReward(reward), _config.GetTotalWithExtraReward(reward), _config.GetExtraRewardText(reward)));
    }

    [Fact]
    public void ADifficultyWithoutARewardUsesTheFirstOne()
    {
        Assert.Equal(0, _config.GetLevelRewardByLevelDifficulty(EDifficultyType.Default));
        // The last entry is ignored, as the difficulty 2 is SuperHard again.
        _config.InitWithRemote("""{"LevelRewardData": [{"Reward": 20}, {"DifficultyType": "SuperHard", "Reward": 100}, {"DifficultyType": 2, "Reward": 5}]}""");
        Assert.Equal([20, 20, 100], Enum.GetValues<EDifficultyType>().Select(_config.GetLevelRewardByLevelDifficulty));
    }

    [Fact]
    public void AFeedbackSettingIsAListOfNamesAndMissingSettingsHaveDefaults()
    {
        var start = new StartConfig();
        start.InitWithRemote("""{"ArrowViewData": {"ArrowViewType": "LineRenderer", "Collision": "ColorBlink, Shake"}}""");
        Assert.Equal(FeedbackViewSettings.ColorBlink | FeedbackViewSettings.Shake, start.Collision);
        Assert.Equal((ArrowViewType.LineRenderer, false, false), (start.ArrowViewType, start.UseTrailEffect, start.UseDotsAnimation));
        Assert.Equal((4, true), (start.HomeScreenAvailableLevel, start.UseCurtains));
        // The values must not change, as a configuration can hold them instead of names.
        Assert.Equal((1, 0x11111), ((int)ArrowViewType.LineRenderer, (int)FeedbackViewSettings.All));
    }
}
