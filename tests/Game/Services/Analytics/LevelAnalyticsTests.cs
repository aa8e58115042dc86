using DataStorage;
using Engine.Drawing;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Infrastructure.Core;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;
using Services;
using Services.Analytics;

namespace GameTests.Services.Analytics;

public sealed class LevelAnalyticsTests : IDisposable
{
    readonly BoardGame _game = new();
    readonly List<JObject> _reports = [];

    public LevelAnalyticsTests()
    {
        Data.Configs.RoadMap.InitWithRemote("""{"RoadMapStageData": [{"CountLevels": 10}]}""");
        LocalPublisher.Current.Events.Written += line => _reports.Add(JObject.Parse(line));
        // The board has twelve moves: one for each arrow, and ten more.
        _game.Play("aA.bB", value: 10);
        Data.Configs.Levels.InitWithRemote("""{"Levels": [{"LevelName": "duck"}]}""");
    }

    static LevelAnalytics Analytics => ServiceLocator.LevelAnalytics;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheStartAndTheEndOfALevelAreReported()
    {
        Data.Gameplay.MovesAtStart = 2;
        Data.Gameplay.PoolID = "duck";
        Analytics.LogLevelStarted();
        Analytics.LogLevelStarted();        // the player has left the level and come back, which isn't reported
        Analytics.IncreaseRevive();
        Analytics.UseBooster(BoosterType.Hammer);
        Analytics.UseBooster(BoosterType.None);
        Data.Meta.Analytics.MistakesMadeInLevel.Value = 3;
        Analytics.LogLevelFailed(LoseReason.BackToHome);
        Analytics.LogLevelStarted();
        Analytics.LogLevelCompleted();

        Assert.Equal(["level_started", "level_failed", "level_started", "level_completed"], _reports.Select(report => (string)report["event"]!));
        // The context is "r" for a replay, and otherwise "c".
        Assert.All(_reports, report => Assert.Equal(("duck", 1, """{"m": "c"}"""), ((string)report["tag"]!, (int)report["level"]!, (string)report["context"]!)));
        Assert.Equal("""
            {"from_pool":0,"times_completed":0,"pool_order":0,"pool_id":"duck","moves_at_start":2,"unlimited_lives_remaining":0}
            """, (string?)_reports[0]["extra1"]);
        Assert.Equal("""
            {"from_pool":0,"times_completed":0,"pool_order":0,"pool_id":"duck","reason":"backtohome",
            "moves_at_start":2,"moves_at_finish":12,"wrong_moves":3,"revive_use_count":1,
            "hint_use_count":0,"grid_use_count":0,"hammer_use_count":1,"magnet_use_count":0,
            "zoom_levels":[],"moves_count":[],"zoom_min":0,"zoom_max":0,"unlimited_lives_remaining":0,"unlimited_lives_count":0}
            """.ReplaceLineEndings(""), (string?)_reports[1]["extra1"]);
        Assert.Equal((1, 0), (Data.Meta.Analytics.GetCompletedData("duck", LevelSource.UsualLevels), Data.Meta.Analytics.LevelHammerCount.Value));
    }

    [Fact]
    public void AReplayHasItsOwnReports()
    {
        Data.Meta.CurrentLevel.Value = 2;
        // The score is what is left of a level's stars. The board of this test has moves instead, and all twelve are left.
        Data.Gameplay.CurrentLoseCondition = LoseConditionType.Stars;
        Analytics.LogLevelExtraStarted(prevCountStars: 2);
        Analytics.LogLevelExtraCompleted(prevCountStars: 2);
        Analytics.StarsIncome(appendStars: 1, allStars: 5, isReplayLevel: true);
        Assert.Equal(["level_extra_started", "level_extra_completed", "stars_income"], _reports.Select(report => (string)report["event"]!));
        Assert.Equal((2, 12, """{"m": "r"}"""), ((int)_reports[1]["number"]!, (int)_reports[1]["score"]!, (string)_reports[1]["context"]!));
        // A stage is named after its first level and that of the next stage.
        Assert.Equal("1-11", (string?)JObject.Parse((string)_reports[1]["extra1"]!)["stage"]);
        Assert.Equal(("1-11", "replay_win"), ((string)_reports[2]["tag"]!, (string)_reports[2]["extra1"]!));
    }

    [Fact]
    public void TheStartOfTheNewestLevelIsReportedOnceDespiteReplaysInBetween()
    {
        Data.Meta.CurrentLevel.Value = 2;
        foreach (var isGameClosed in new[] { true, false, false })
        {
            Data.Meta.RoadMapData.SetCurrentLevel(1);
            Analytics.LogLevelExtraStarted(prevCountStars: 3);
            if (!isGameClosed)
                Analytics.LeaveLevel();
            Data.Meta.RoadMapData.SetCurrentLevel(2);
            Analytics.LogLevelStarted();
        }
        Assert.Equal(
            ["level_extra_started", "level_started", "level_extra_started", "level_extra_started"],
            _reports.Select(static report => (string)report["event"]!));
    }

    [Fact]
    public void ZoomsAreCountedPerTurn()
    {
        var camera = new Camera();
        camera.Object.Add(new ZoomControl { Minimum = 0.25f, Maximum = 0.35f });
        _game.Driver.App.World.Add(camera);
        Analytics.LogLevelStarted();
        ZoomFor(0.3f, seconds: 2);
        ZoomFor(0.25f, seconds: 0.1f);
        ZoomFor(0.3f, seconds: 0.1f);
        ZoomFor(0.35f, seconds: 0.1f);
        _game.Tap("B");
        ZoomFor(0.3f, seconds: 0.1f);
        Analytics.LogLevelCompleted();
        var extra = JObject.Parse((string)_reports[^1]["extra1"]!);
        // The camera's zooms are multiplied by ten and rounded down, so 0.3 and 0.35 are both reported as 3, and 0.25 as 2.
        Assert.Equal("[3,2]", Text("zoom_levels"));
        // The zoom 3 was used in both turns, and 2 only in the first.
        Assert.Equal("[2,1]", Text("moves_count"));
        // The limits, 2.5 and 3.5, are rounded to even numbers instead.
        Assert.Equal(("2", "4"), (Text("zoom_min"), Text("zoom_max")));
        _game.Driver.Run(1);
        Assert.Empty(Data.Meta.Analytics.LevelZoomData);

        string Text(string name) => extra[name]!.ToString(Newtonsoft.Json.Formatting.None);

        void ZoomFor(float zoom, float seconds)
        {
            camera.Zoom = zoom;
            camera.Object.Get<ZoomControl>()!.Target = zoom;
            _game.Driver.Run(seconds);
        }
    }
}
