using Gameplay.Configs;
using Gameplay.Editor;
using Gameplay.Level;

namespace GameTests;

public class LevelAnalyticsTests
{
    [Fact]
    public void TheLatestStatisticsOfALevelAreUsed()
    {
        var data = new LevelAnalyticsData { Stats = [new() { LevelName = "duck", Duration = 95, LoseRate = 12.34f }] };
        Assert.Equal("Dur: 95s | LR: 12.3%", data.GetStats("duck")!.ShortInfo);
        Assert.Null(data.GetStats("goose"));
        // In spite of its name, UsersSurvived is a percentage.
        data.Stats.Add(new() { LevelName = "duck", UsersStarted = 3, UsersSurvived = 50, Settings = new(LoseConditionType.Steps, 8, EDifficultyType.Hard) });
        Assert.Equal(
            "Started: 3\nSurvived: 50.0%\nLose Rate: 0.0%\nIn-Level Churn: 0.0%\n\nSettings at Import:\nLoseConditionType: Steps(8) | Diff: Hard ",
            data.GetStats("duck")!.FullTooltip);
    }
}
