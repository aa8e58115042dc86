using DataStorage;
using Driver;
using LavaQuestEvent;
using Services;

namespace GameTests.LavaQuestEvent;

/// <summary>
/// Simulates how often players win within four weeks a quest of seven steps that comes twice a week. The results are written to the
/// test's output.
/// </summary>
public sealed class QuestMonthsTests(ITestOutputHelper output) : IDisposable
{
    const int Players = 8, Days = 28, DaysBetweenRestarts = 7, SecondsInLevel = 180;

    /// <summary>The level on which the players begin, when the quest is already unlocked.</summary>
    const int FirstLevel = 40;

    readonly Random _random = new(1);
    readonly SortedDictionary<string, int> _ends = [];
    GameDriver _game = new();
    int _invitations, _runs;

    public void Dispose() => _game.Dispose();

    /// <param name="hour">The hour of the day at which the player begins.</param>
    /// <param name="chances">The chances of winning a normal, a hard and a super hard level, in percent.</param>
    /// <param name="freeDays">The share of days on which the player has time, in percent.</param>
    /// <param name="minWon">The smallest expected share of quests won, in percent.</param>
    [Theory]
    [InlineData("Who looks", 19, new[] { 100, 96, 83 }, 14, 100, 70, 95)]
    [InlineData("Who half looks", 19, new[] { 97, 65, 45 }, 14, 100, 20, 50)]
    [InlineData("Who hurries", 19, new[] { 92, 28, 4 }, 14, 100, 0, 10)]
    [InlineData("Who looks and has little time", 19, new[] { 100, 96, 83 }, 5, 67, 45, 80)]
    [InlineData("Who looks and has little time in the morning", 8, new[] { 100, 96, 83 }, 5, 67, 45, 80)]
    public void TheQuestComesTwiceAWeekAndRewardsCarefulPlayers(string player, int hour, int[] chances, int levelsADay, int freeDays, int minWon, int maxWon)
    {
        for (var i = 0; i < Players; i++)
            PlayFourWeeks(hour, chances, levelsADay, freeDays);
        output.WriteLine($"{player}: {(float)_runs / Players:0.0} quests, {string.Join(", ", _ends.Select(end => $"{100f * end.Value / _runs:0} % {end.Key}"))}");
        Assert.InRange(100 * (_ends.GetValueOrDefault("won") + _ends.GetValueOrDefault("won alone")) / _runs, minWon, maxWon);
        // The quest comes eight times in four weeks, but not every player is there each time.
        Assert.InRange((float)_runs / Players, 6, 8);
        // A player who accepts an invitation must not be invited again.
        Assert.Equal(_invitations, _runs);
    }

    void PlayFourWeeks(int hour, int[] chances, int levelsADay, int freeDays)
    {
        var folder = Directory.CreateTempSubdirectory("fletch-test-");
        var firstDay = new DateTime(2026, 5, 4, hour, 0, 0);
        for (var day = 0; day < Days; day++)
        {
            if (day % DaysBetweenRestarts == 0)
                Restart(folder.FullName, firstDay.AddDays(day));
            _game.Clock.Now = firstDay.AddDays(day);
            if (_random.Next(100) >= freeDays)
                continue;
            for (var i = 0; i < levelsADay; i++)
                PlayLevel(chances);
            EndAndStartQuests();
        }
        if (LavaQuest.Service.RunModel != null)
            CountEnd("still open");
        _game.Dispose();
        folder.Delete(recursive: true);
    }

    void PlayLevel(int[] chances)
    {
        EndAndStartQuests();
        _game.Step(SecondsInLevel);
        var level = LevelService.GetCurrentLevelData(out var source, out _).Level;
        if (_random.Next(100) >= chances[(int)level.Difficulty])
        {
            LavaQuest.Lose();
            return;
        }
        LavaQuest.Win();
        Data.Gameplay.LevelSource = source;
        // The board and the level's number advance separately, as the boards repeat after the last one.
        LevelService.IncrementLevelIndex();
        Data.Meta.CurrentLevel.Value++;
    }

    /// <summary>Closes the result of a quest that has ended, and accepts an invitation to the next one.</summary>
    void EndAndStartQuests()
    {
        // The scheduler updates once a second.
        _game.Step(1);
        if (LavaQuest.Service.RunModel is { FinishState: not ELavaRunFinishReason.None } run)
        {
            CountEnd(run switch
            {
                { FinishState: ELavaRunFinishReason.Win, AllRemainingBots.Count: 0 } => "won alone",
                { FinishState: ELavaRunFinishReason.Win } => "won",
                { LoseReason: ELavaEventLoseReason.Timeout } => "out of time",
                _ => "lost",
            });
            LavaQuest.Helper.OnUserSeenResults();
            _game.Step(1);
        }
        if (LavaQuest.Service.SuggestedRunModel == null)
            return;
        Assert.True(LavaQuest.Helper.IsNeedToShowProgress());
        LavaQuest.Service.StartRun();
        _runs++;
    }

    void CountEnd(string end) => _ends[end] = _ends.GetValueOrDefault(end) + 1;

    /// <summary>Closes the game, and starts it again with the progress in this folder.</summary>
    void Restart(string folder, DateTime now)
    {
        _game.Dispose();
        _game = new GameDriver(saveFolder: folder, seed: _random.Next()) { Clock = { Now = now } }.WithScreens();
        var runs = Data.Configs.LavaEventConfig.Data.Events[LavaQuest.Id].RunConfigs;
        runs[0] = runs[0] with { Steps = [.. Enumerable.Repeat(new StepConfig(BotsMinPass: 1, BotsMaxPass: 99, BotsMinFail: 3), 7)] };
        LavaQuest.Scheduler.Config.InitWithRemote($$"""
            {
              "Events": [{
                "Enabled": true, "Type": "Lava", "Id": "{{LavaQuest.Id}}", "Repeat": true,
                "DaysOfWeekStart": ["Tuesday", "Friday"], "ScheduledTime": "0h", "Duration": "3d",
                "AdjustDurationForLateStart": true, "MinAdjustedDuration": "1d", "SameEventCooldown": "1d 6h"
              }],
              "MinLevelsBetweenStarts": 7,
              "EventStartPriority": ["Lava"]
            }
            """);
        LavaQuest.Service.OnSuggestedRun += _ => _invitations++;
        if (Data.Meta.CurrentLevel.Value == 1)
            _game.AtLevel(FirstLevel);
    }
}
