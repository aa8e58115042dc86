using Driver;
using Engine.Interface;
using Gameplay.Configs;
using Data = DataStorage.Data;

namespace GameTests;

/// <summary>Tests the configurations of the profile, the player groups, the tutorials and the feature previews.</summary>
public class ProfileConfigTests
{
    [Fact]
    public void InvalidProfileConfigurationsAreReported()
    {
        using var game = new GameDriver();
        var (owl, coin) = (Pictures.Icon("avatars/owl"), Pictures.Icon("coin"));
        var config = new ProfileConfig
        {
            AvatarSpriteStorage = new()
            {
                AvatarIconItems = [new("owl", owl)],
                FallbackAvatar = coin,
                BadgesIconItems = [new("first", owl, null), new("second", owl, coin)],
                AchievementsIconItems = [new("won", coin), new("best", coin)],
            },
        };
        // The AchievementType 3 is WinRate.
        config.InitWithRemote("""
            {
              "AvatarIconOptionDatas": [{"ID": "owl"}, {"ID": "unknown"}, {"ID": "owl"}],
              "AvatarFrameOptionDatas": [{"ID": "twine"}, {}],
              "BadgesIconOptionData": [{"ID": "second"}, {"ID": "second"}, {}, {"ID": "first"}],
              "AchievementsFrameOptionDatas": [
                {"ID": "won", "AchievementType": "WinRate"}, {"ID": "best", "AchievementType": 3}, {"ID": "won"}, {"ID": "lost"}
              ]
            }
            """);
        Assert.Same(coin, config.AvatarSpriteStorage.GetIconSprite("unknown"));
        Assert.Null(config.AvatarSpriteStorage.GetFrameSprite("unknown"));
        Assert.Equal("""
            Profile icons list has duplicated icon id owl
            Profile frames list has icon with empty id
            Profile frame sprite list has no sprite for id twine
            Profile badges list has duplicated icon id second
            Profile badges list has icon with empty id
            Profile badge sprite list has no first or second sprite for id first
            Profile achievements list has duplicated achievement types WinRate
            Profile achievements list has duplicated icon id won
            Profile achievement sprite list has no sprite for id lost

            """, ErrorOf(config.VerifySettings), ignoreLineEndingDifferences: true);
    }

    [Fact]
    public void AnAchievementShowsItsCount()
    {
        using var game = new GameDriver().WithData();
        Data.Meta.CurrentLevel.Value = 37;
        Data.Meta.ProfileStatistics.RiruvuEscaped.Value = 3482;
        Data.Meta.ProfileStatistics.RocketHuntWon.Value = 0;
        Assert.Equal(("3\u00a0482", true), Achievement(AchievementType.RiruvuEscaped));
        // In spite of its name, WinRate shows the number of the level.
        Assert.Equal(("37", true), Achievement(AchievementType.WinRate));
        // The statistics of events that the game doesn't have are -1, and aren't shown.
        Assert.Equal(("-1", false), Achievement(AchievementType.TilesHuntWon));
        Assert.Equal(("0", true), Achievement(AchievementType.RocketHuntWon));
        Assert.Equal(("0", false), Achievement((AchievementType)50));

        static (string, bool) Achievement(AchievementType type)
        {
            var achievement = new AchievementsOptionData { Type = type };
            return (achievement.GetAchievementValue(), achievement.IsAchievementAvailable());
        }
    }

    [Theory]
    [InlineData("""{"MinActiveDays": 1, "MaxActiveDays": 5, "MaxHistoryLength": 5, "DefaultGroupId": "a", "Groups": [{"Id": "a"}]}""", "")]
    // The missing DefaultGroupId matches the group without an id.
    [InlineData("""{"MinActiveDays": 7, "MaxActiveDays": 6, "MaxHistoryLength": 5, "Groups": [{"Id": "a", "MinLevelsCount": 1}, {"Id": "a"}, {}]}""",
        "Max active days can't be greater than Max History length!\nMin active days can't be greater than Max active days!\n"
        + "Min levels count can't be more than Max levels count!\nGroup list has duplicated group id a\nGroup list has group with empty id\n")]
    [InlineData("{}", "DefaultGroupId incorrect, no one groups have the same Id!\n")]
    public void InvalidPlayerGroupsAreReported(string text, string expected)
    {
        var config = new CohortizationConfig();
        Assert.False(config.TryGetConfig(out _));
        config.InitWithRemote(text);
        // Groups without a history count as no configuration.
        Assert.Equal(text.Contains("MaxHistoryLength"), config.TryGetConfig(out _));
        Assert.Equal(expected, ErrorOf(config.VerifySettings));
    }

    [Fact]
    public void ATutorialIsFoundByLevelAndName()
    {
        var config = new TutorialConfig { Tutorials = [new("tap", true, new("Tutorials/Tap.prefab"))] };
        Assert.False(config.HasTutorialOnLevel(1));
        config.InitWithRemote("""{"RepeatData": [{"Id": "tap", "Level": 1}, {"Id": "swim", "Level": 5}, {"Id": "tap", "Level": 5}]}""");
        // Only the first entry for a level counts, and there is no tutorial "swim".
        Assert.Equal((true, false, false), (config.HasTutorialOnLevel(1), config.HasTutorialOnLevel(5), config.HasTutorialOnLevel(2)));
        Assert.Equal("tap", config.GetLevelTutorial(1)?.Id);
    }

    [Theory]
    [InlineData("Block", true)]
    [InlineData("block", false)]
    [InlineData("Pipe", false)]
    [InlineData(" ", false)]
    [InlineData(null, false)]
    public void OnlyAFeatureWithALevelHasAPreview(string? key, bool expected)
    {
        var config = new FeaturePreviewConfig();
        Assert.False(config.TryResolve(key, out _));
        config.InitWithRemote("""{"FeaturePreviewPairs": [{"FeatureKey": "Block", "FeatureLevelName": "a"}, {"FeatureKey": "Pipe", "FeatureLevelName": " "}]}""");
        Assert.Equal(expected, config.TryResolve(key, out var pair));
        Assert.Equal(expected, pair?.FeatureLevelName == "a");
    }

    static string ErrorOf(Action action) => string.Concat(LogRecorder.LinesOf(action));
}
