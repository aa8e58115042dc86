using Gameplay.Configs;
using Gameplay.Level;

namespace GameTests;

public class ReviveConfigTests
{
    [Fact]
    public void FurtherRevivesUseTheLastConfiguredPrice()
    {
        var config = new LevelReviveConfig();
        Assert.Equal((ViewVariants.OnlyGold, 0), (config.GetReviveVariant(3), config.GetRevivePrice(3)));

        config.InitWithRemote("""
            {"CountRevives": 2, "ReviveVariants": ["All", "OnlyAd"], "RevivePrices": [100, 200], "ExtraSeconds": {"GoldValue": 30, "AdsValue": 20}}
            """);
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(config.CanUseRevive));
        Assert.Equal((ViewVariants.OnlyAd, 200, 100), (config.GetReviveVariant(5), config.GetRevivePrice(5), config.GetRevivePrice(-1)));
        Assert.Equal((new ExtraValue(30, 20), default), (config.GetExtraValue(LoseConditionType.Time), config.GetExtraValue(LoseConditionType.Steps)));

        config.InitWithRemote("""{"CountRevives": -1}""");
        Assert.True(config.CanUseRevive(99));
    }

    [Theory]
    [InlineData("[]", "50 100 150 150 150 150")]
    [InlineData("""["OnlyGold", "OnlyAd", "All"]""", "50 100 100 150 150 150")]
    // Only the two listed revives leave the price as it is. Later ones raise it, although they are for an advertisement too.
    [InlineData("""["OnlyAd", "OnlyAd"]""", "50 50 50 100 150 150")]
    public void RevivesForAdvertisementsDoNotRaiseThePrice(string variants, string expected)
    {
        var config = new AdditionalReviveConfig();
        config.InitWithRemote($$"""{"Steps": {"ReviveVariants": {{variants}}, "RevivePrices": [50, 100, 150]}, "Time": null}""");
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(0, 6).Select(count => config.GetRevivePrice(LoseConditionType.Steps, count))));
        // The text has no settings for stars, so the defaults apply: one star each, without a limit. For time, it has null.
        Assert.Equal((-1, 1), (config.GetCountRevives(LoseConditionType.Stars), config.GetReviveAmount(LoseConditionType.Stars)));
        Assert.Equal(0, config.GetCountRevives(LoseConditionType.Time));
        Assert.Equal(0, config.GetReviveAmount(LoseConditionType.Time));
        Assert.Equal(-1, config.GetReviveBounceAtValue(LoseConditionType.Time));
        Assert.Equal(0, config.GetRevivePrice(LoseConditionType.Time, 0));
    }

    [Fact]
    public void TheDelayOfTheRewardedReviveDependsOnTheLevel()
    {
        var config = new RewardedConfig();
        config.InitWithRemote("");
        Assert.Equal((0, 0), (config.Revives.ParsedDelaysForPayers[9], config.AdBoosters.StartAfterLevel));

        // From level 3 on, the delays are 2 restarts for 5 levels, then 1.
        config.InitWithRemote("""
            {
              "Revives": {"StartAfterLevel": 3, "DelaysForPayers": "2,5;1,10", "DelaysForNonPayers": "0,1"},
              "RewardTimeouts": [{"Placement": "ad_rewarded_get_heart", "Timeout": "1h 5m"}]
            }
            """);
        Assert.Equal([0, 2, 2, 1, 1], ((int[])[2, 3, 7, 8, 99]).Select(level => config.Revives.ParsedDelaysForPayers[level]));
        Assert.Equal(0, config.Revives.ParsedDelaysForNonPayers[50]);
        Assert.Equal(TimeSpan.FromMinutes(65), config.GetRewardedTimeout("AD_rewarded_get_HEART"));
        Assert.Equal(TimeSpan.Zero, config.GetRewardedTimeout("elsewhere"));
    }
}
