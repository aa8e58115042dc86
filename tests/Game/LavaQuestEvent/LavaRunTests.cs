using DataStorage;
using Driver;
using Engine;
using Infrastructure.Purchase;
using LavaQuestEvent;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;

namespace GameTests.LavaQuestEvent;

public sealed class LavaRunTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");
    GameDriver _game;

    public LavaRunTests() => _game = Start(new(2026, 5, 4, 19, 0, 0));

    /// <summary>The game's own configuration of the quest.</summary>
    static RunConfig Config => Data.Configs.LavaEventConfig.Data.Events[LavaQuest.Id].RunConfigs[0];

    static int Prize => Config.RewardPack.GetCoins();

    public void Dispose()
    {
        _game.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void AWinForEachStepCompletesTheQuestAcrossRestarts()
    {
        LavaQuest.Begin();
        var flock = LavaQuest.Run.TotalBots;
        Assert.Equal((Config.BotsAmount, "lava_lava_quest_r0_player_000"), (flock.Count, flock[0]));
        for (var step = 1; step <= Config.Steps.Length; step++)
        {
            List<string> before = [.. LavaQuest.Run.AllRemainingBots];
            LavaQuest.Win();
            Restart();
            Assert.Equal(step, LavaQuest.Run.CurrentStepIndex);
            // The bots that joined first are eliminated first.
            var lost = LavaQuest.Run.ProgressByStep[^1].EliminatedBots;
            Assert.Equal(before, [.. lost, .. LavaQuest.Run.AllRemainingBots]);
            Assert.InRange(lost.Count, Config.Steps[step - 1].BotsMinFail, before.Count);
        }
        Assert.Equal(ELavaRunFinishReason.Win, LavaQuest.Run.FinishState);
        // The player shares the prize with the remaining birds. Their part is rounded up.
        var sharers = LavaQuest.Run.AllRemainingBots.Count + 1;
        Assert.Equal((Prize + sharers - 1) / sharers, LavaQuest.Service.GetFinishRewardForCurrentRun().GetRewardByType(RewardType.Coins)!.Amount);

        // The result is kept until the player has seen it, and then deleted for good.
        LavaQuest.Win();
        Assert.Equal(Config.Steps.Length, LavaQuest.Run.CurrentStepIndex);
        LavaQuest.Helper.OnUserSeenResults();
        Restart();
        Assert.Null(LavaQuest.Service.RunModel);
        Assert.Equal(1, LavaQuest.Scheduler.GetEventHistory("Lava", LavaQuest.Id)!.Value.EventFinishedCount);
        Assert.Equal("""{"Packs":[]}""", _game.App.Store.GetString("players-service-packs"));
    }

    /// <param name="steps">The expected number of steps: one for each of the two wins, and one for a lost level.</param>
    [Theory]
    [InlineData(false, ELavaEventLoseReason.LoseLevel, 3)]
    [InlineData(true, ELavaEventLoseReason.Timeout, 2)]
    public void ALostLevelAndTheClockEndARun(bool isLate, ELavaEventLoseReason reason, int steps)
    {
        LavaQuest.Begin(days: 2);
        LavaQuest.Win(2);
        Restart(days: isLate ? 2.01 : 1.99);
        _game.Step();
        if (!isLate)
            LavaQuest.Lose();
        Restart();
        Assert.Equal((ELavaRunFinishReason.Lose, reason, steps), (LavaQuest.Run.FinishState, LavaQuest.Run.LoseReason, LavaQuest.Run.CurrentStepIndex));

        var model = LavaQuest.Helper.GetRunViewModel(forceUpdate: true);
        var last = model.Progress[^1];
        // The road has the lava's bank, where all start, and the steps. There is the player's bird besides the others.
        Assert.Equal((steps, Config.Steps.Length + 1, Config.BotsAmount + 1), (last.StepIndex, model.TotalViewStepsCount, model.TotalParticipantsData.Count));
        Assert.DoesNotContain("user", model.GetRemainingParticipantIdsAtStep(last, includeUser: true));
        Assert.Contains("user", model.GetRemainingParticipantIdsAtStep(model.Progress[^2], includeUser: true));
        // The prize is divided among the remaining birds, without the player.
        var share = LavaQuest.Service.GetFinishRewardForCurrentRun().Rewards[0].Amount;
        Assert.Equal(Math.Ceiling((float)Prize / LavaQuest.Run.AllRemainingBots.Count), share);
    }

    /// <param name="expected">The indices of the runs to which a player who loses only the second one is invited.</param>
    [Theory]
    [InlineData(1, "0 1 1 2 1 2 1")]
    [InlineData(3, "0 1 1 2 2 2 2")]    // The loop should start with a fourth run, but there are only three.
    public void EachWinLeadsToTheNextRun(int loopStart, string expected)
    {
        var runs = expected.Split(' ').Select((_, i) =>
        {
            LavaQuest.Configure(bots: 2, """{"BotsMaxPass": 2}""", runs: 3, loopStart);
            LavaQuest.Begin();
            var run = LavaQuest.Run.SelectedRunIndex;
            if (i == 1)
                LavaQuest.Lose();
            else
                LavaQuest.Win();
            LavaQuest.Helper.OnUserSeenResults();
            return run;
        });
        Assert.Equal(expected, string.Join(' ', runs));
    }

    /// <param name="bots">The number of birds at the start, besides the player's.</param>
    /// <param name="step">The configured BotsMinPass, BotsMaxPass and BotsMinFail of each step.</param>
    /// <param name="left">The expected number of birds after each step.</param>
    [Theory]
    [InlineData(5, "3, 3, 0", "3")]
    [InlineData(5, "9, 9, 2", "3")]
    [InlineData(5, "4, 4, 3", "2")]
    [InlineData(2, "9, 9, 4", "0 0")]
    [InlineData(0, "1, 2, 3", "0")]
    public void NoStepNeedsMoreBirdsThanRemain(int bots, string step, string left)
    {
        var steps = left.Split(' ');
        var numbers = step.Split(", ");
        LavaQuest.Configure(bots, string.Join(',', steps.Select(_ => $$"""{"BotsMinPass": {{numbers[0]}}, "BotsMaxPass": {{numbers[1]}}, "BotsMinFail": {{numbers[2]}}}""")));
        LavaQuest.Begin();
        var counts = steps.Select(_ =>
        {
            LavaQuest.Win();
            return $"{LavaQuest.Run.AllRemainingBots.Count}";
        });
        Assert.Equal(left, string.Join(' ', counts));
        Assert.Equal(ELavaRunFinishReason.Win, LavaQuest.Run.FinishState);
    }

    [Fact]
    public void TheRewardIsZeroWithoutRemainingParticipants()
    {
        LavaQuest.Configure(3, """{"BotsMinPass": 0, "BotsMaxPass": 0, "BotsMinFail": 3}""");
        LavaQuest.Begin();
        LavaQuest.Lose();
        Assert.Equal(0, LavaQuest.Service.GetFinishRewardForCurrentRun().Rewards[0].Amount);
    }

    /// <summary>The player must be able to start a new quest if any stored part of the last one is lost.</summary>
    [Theory]
    [InlineData("lava-event-started-run-data", "{\"Id\":")]
    [InlineData("lava-event-started-run-data", " ")]
    [InlineData("lava-event-started-run-data", """{"Id": "moon_quest"}""")]
    [InlineData("lava-event-started-run-data", """{"Id": "lava_quest", "SelectedRunIndex": 4}""")]
    [InlineData("players-service-packs", "[]")]
    [InlineData("players-service-packs", """{"Packs": null}""")]
    public void AnInvalidRunIsDeleted(string key, string text)
    {
        LavaQuest.Begin();
        LavaQuest.Win(2);
        LavaQuest.Service.OnUserSeenStepProgress(2);
        _game.App.Store.SetString(key, text);
        Restart();
        using var errors = new LogRecorder(LogLevel.Error);
        _game.Run(3);
        Assert.False(_game.App.Store.Has("lava-event-started-run-data"));
        Assert.False(LavaQuest.Helper.IsNeedToShowProgress());
        LavaQuest.Begin();
        LavaQuest.Win();
        Assert.Equal((1, true), (LavaQuest.Run.CurrentStepIndex, LavaQuest.Helper.HasNewProgress()));
        Assert.Empty(errors.Lines);
    }

    [Fact]
    public void ARunBeyondTheEndOfAShortenedQuestIsWonWithTheNextLevel()
    {
        LavaQuest.Configure(bots: 9, "{}, {}, {}, {}", runs: 2);
        LavaQuest.Begin();
        LavaQuest.Win(4);
        LavaQuest.Helper.OnUserSeenResults();
        // The second run is also removed.
        LavaQuest.Begin();
        LavaQuest.Win(3);
        LavaQuest.Configure(bots: 9, "{}, {}", runs: 1);
        // The road has the bank, three stones behind the player, and one ahead.
        Assert.Equal(5, LavaQuest.Helper.GetRunViewModel(forceUpdate: true).TotalViewStepsCount);
        LavaQuest.Win();
        Assert.Equal(ELavaRunFinishReason.Win, LavaQuest.Run.FinishState);
    }

    [Fact]
    public void EachInvitationOpensOnceEvenIfTheLastOneHasBecomeInvalid()
    {
        LavaQuest.Invite();
        LavaQuest.Helper.TryShowProgressAsync();
        Restart();
        Assert.False(LavaQuest.Helper.IsNeedToShowProgress());
        _game.App.Store.SetString("lava-event-suggested-run-data", """{"_eventId": "moon_quest"}""");
        Restart();
        LavaQuest.Invite();
        Assert.True(LavaQuest.Helper.IsNeedToShowProgress());
    }

    [Fact]
    public void AnInvitationEndsWithItsTimeOrWithTheNextOne()
    {
        LavaQuest.Invite(days: 2);
        Restart(days: 1.95);
        Assert.Equal(LavaQuest.Id, LavaQuest.Service.SuggestedRunModel!.EventId);
        LavaQuest.Invite(days: 1);
        Assert.Equal(1, LavaQuest.Scheduler.GetEventHistory("Lava", LavaQuest.Id)!.Value.EventFinishedCount);

        // A quest needs at least one hour before the event ends.
        Restart(days: 0.97);
        _game.Step();
        Assert.Null(LavaQuest.Service.SuggestedRunModel);
        LavaQuest.Helper.OnUserClickStartRun();
        Assert.Null(LavaQuest.Service.RunModel);
        LavaQuest.Invite(days: 0.03);
        Assert.Null(LavaQuest.Service.SuggestedRunModel);
    }

    /// <summary>The pause before the next quest begins then, even if the player comes back later.</summary>
    [Fact]
    public void ARepeatedInvitationEndsAsPlanned()
    {
        LavaQuest.Invite();
        LavaQuest.Invite(days: 2);
        var end = _game.Clock.Now.AddDays(2);
        Restart(days: 3);
        _game.Step();
        Assert.Equal(end.Ticks, LavaQuest.Scheduler.GetEventHistory("Lava", LavaQuest.Id)!.Value.FinishDateTime);
    }

    [Fact]
    public void TheDeveloperCanWinAtOnce()
    {
        LavaQuest.Begin();
        LavaQuest.Win();
        LavaQuest.Scheduler.DebugFinishEvent(LavaQuest.Scheduler.Config.Events[0]);
        Assert.Equal((ELavaRunFinishReason.Win, Config.Steps.Length, 0), (LavaQuest.Run.FinishState, LavaQuest.Run.CurrentStepIndex, LavaQuest.Run.AllRemainingBots.Count));
    }

    [Fact]
    public void TheQuestIsReportedToAnalytics()
    {
        LavaQuest.Configure(2, """{"BotsMinPass": 2, "BotsMaxPass": 2}, {"BotsMinPass": 2, "BotsMaxPass": 2}""");
        var reports = new List<string>();
        LocalPublisher.Current.Events.Written += line => reports.Add(ReadReport(line));
        LavaQuest.Begin(days: 1);
        LavaQuest.Win(2);
        // Reports call the quest "acid_event", and expect the first one to have the number 2. An invitation before it has 0.
        const string Invitation = "acid_event_0", FirstQuest = "acid_event_2";
        // The player shares 100 coins with two birds, so 33 are reported. The last milestone is reported after the result.
        Assert.Equal($$"""
            event_is_available {"event_type":"acid_event","event_name":"{{Invitation}}"}
            event_started {"event_type":"acid_event","event_name":"{{FirstQuest}}"}
            event_milestone {"event_type":"acid_event","event_name":"{{FirstQuest}}","milestone_name":"level_1","active_time":0}
            event_result {"event_type":"acid_event","event_name":"{{FirstQuest}}","lvl_count":2,"active_time":0,"completion_type":"complete","timer":86400} {"Coins":33}
            event_milestone {"event_type":"acid_event","event_name":"{{FirstQuest}}","milestone_name":"level_2","active_time":0}
            """, string.Join('\n', reports));

        static string ReadReport(string line)
        {
            var report = JObject.Parse(line);
            return $"{report["event"]} {report["extra1"]} {report["extra2"]}".TrimEnd();
        }
    }

    GameDriver Start(DateTime now) => new GameDriver(saveFolder: _folder.FullName) { Clock = { Now = now } }.WithScreens();

    /// <summary>Closes the game, and starts it again this many days later.</summary>
    void Restart(double days = 0)
    {
        var now = _game.Clock.Now.AddDays(days);
        _game.Dispose();
        _game = Start(now);
    }
}
