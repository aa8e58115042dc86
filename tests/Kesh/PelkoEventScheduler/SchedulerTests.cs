using System.Globalization;
using Driver;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Kesh.Services;
using Kesh.Store.Purchases;
using PelkoEventScheduler;
using ILogger = Kesh.Services.ILogger;

namespace KeshTests.PelkoEventScheduler;

public sealed class SchedulerTests : IDisposable, IModuleGameInterface, ITimeProvider, ILogger
{
    // Twice a week: from Monday at 10:00 to Tuesday at 16:00, and from Saturday at 10:00 to Sunday at 16:00.
    const string Weekly = """
        "Events": [{"Type": "A", "Id": "a", "StartLevel": 5, "DaysOfWeekStart": ["Monday", "Saturday"], "ScheduledTime": "10h", "Duration": "1d 6h",
            "AdjustDurationForLateStart": true, "MinAdjustedDuration": "1h", "SameEventCooldown": "12h", "Cooldown": "1h", "NextEventPriority": ["C"]}]
        """;

    // No service handles the type "Unknown", so C doesn't wait for it.
    const string Three = """
        "EventStartPriority": ["B"], "MinLevelsBetweenStarts": 2,
        "Events": [{"Type": "A", "Id": "a", "Duration": "1h"}, {"Type": "B", "Id": "b1", "Duration": "1h"}, {"Type": "B", "Id": "b2", "Duration": "2h"},
            {"Type": "C", "Id": "c", "Duration": "3h", "WaitForEventTypes": ["Unknown"]}]
        """;

    // The event "day" takes place on 1 May and, after a day's cooldown, again on 3 May.
    const string Calendar = """
        "CalendarEvents": [{"Type": "A", "Id": "day", "StartTime": "01/05/2026", "Duration": "1d", "SameEventCooldown": "1d"}],
        "Events": [{"Type": "B", "Id": "b", "Duration": "1h"}]
        """;

    readonly GameDriver _game = new();
    readonly Dictionary<string, object> _store = [];
    readonly List<string> _log = [];
    Feature[] _services = [];

    public SchedulerTests() => PlayerPrefsCollection.Init(new DictionaryBackend(_store));

    public DateTime Now { get; private set; }
    int Level { get; set; } = 10;

    public void Dispose() => _game.Dispose();

    /// <param name="before">A change of the scheduler's state before it starts an event, as <see cref="Start"/> reads it.</param>
    /// <param name="expected">The id of the event that starts, and its duration; empty if none starts.</param>
    [Theory]
    [InlineData(Weekly, "Mon 4 May 09:59", "", "")]
    [InlineData(Weekly, "Mon 4 May 10:00", "", "a 1d 6h")]
    [InlineData(Weekly, "Tue 5 May 14:59", "", "a 1h 1m")]                            // what is left until Tuesday at 16:00
    [InlineData(Weekly, "Tue 5 May 15:01", "", "")]                                   // less than MinAdjustedDuration, 1h, is left
    [InlineData(Weekly, "Sun 3 May 15:00", "", "a 1h")]                               // what is left until Sunday at 16:00
    [InlineData(Weekly, "Mon 4 May 11:00", "level 4", "")]                            // StartLevel is 5
    [InlineData(Weekly, "Mon 4 May 11:00", "running A", "")]
    [InlineData(Weekly, "Mon 4 May 11:00", "offered A at level 10", "")]              // the player hasn't accepted it yet
    [InlineData(Weekly, "Mon 4 May 11:00", "offered A at level 9", "a 1d 5h")]
    [InlineData(Weekly, "Mon 4 May 11:00", "disabled A", "")]
    [InlineData(Weekly, "Mon 4 May 11:00", "finished A a Sun 3 May 23:01", "")]       // SameEventCooldown, 12h, ends at 11:01
    [InlineData(Weekly, "Mon 4 May 11:00", "finished A a Sun 3 May 23:00", "a 1d 5h")]
    [InlineData(Three, "Mon 4 May 11:00", "", "b2 2h")]                               // the last event of the preferred type
    [InlineData(Three, "Mon 4 May 11:00", "prefers C", "c 3h")]                       // the last event has set the preferred type
    [InlineData(Three, "Mon 4 May 11:00", "running B", "a 1h")]
    [InlineData(Three, "Mon 4 May 11:00", "last start at level 9", "")]               // MinLevelsBetweenStarts is 2, and this is level 10
    [InlineData(Three, "Mon 4 May 11:00", "last start at level 8", "b2 2h")]
    [InlineData(Three, "Mon 4 May 11:00", "cooldown until Mon 4 May 11:01", "")]
    [InlineData(Calendar, "Sun 3 May 00:00", "", "b 1h")]                             // "day" can start only after 00:00, unlike weekly events
    [InlineData(Calendar, "Sun 3 May 00:01", "cooldown until Mon 4 May 11:01", "day 1d")]   // delays only events without a date
    [InlineData(Calendar, "Mon 4 May 00:00", "", "b 1h")]
    public void TheScheduledEventStarts(string config, string now, string before, string expected)
    {
        var scheduler = Start(config, now, before);
        scheduler.TryStartEvent();
        Assert.Equal(expected, string.Join(", ", _services.SelectMany(static service => service.Started)));
        if (expected.Length > 0)
            Assert.Equal((1, Level), (scheduler.Data.RunningEvents.Count, scheduler.Data.LastEventStartLevel.Value));
    }

    [Fact]
    public void TheReportExplainsWhyNoEventStarts()
    {
        Assert.Equal("""
            a: is outside of window 27/04/2026 10:00..28/04/2026 16:00
            a: is outside of window 02/05/2026 10:00..03/05/2026 16:00

            """, Start(Weekly, "Mon 4 May 09:00").DebugUpdateEvents(), ignoreLineEndingDifferences: true);
        Assert.Equal("""
            a: possible start time 04/05/2026 10:00
            a: has 00:30:00 of 1.06:00:00

            """, Start(Weekly, "Tue 5 May 15:30").DebugUpdateEvents(), ignoreLineEndingDifferences: true);
    }

    [Fact]
    public void PausesStartAtTheActualEndOfAnEvent()
    {
        var scheduler = Start(Weekly, "Mon 4 May 10:00");
        scheduler.TryStartEvent();
        Now = Now.AddDays(9);
        _services[0].Finish("a");
        var end = new DateTime(2026, 5, 5, 16, 0, 0);
        Assert.Equal(new HistoryItem("A", "a", 1, end.Ticks), scheduler.GetEventHistory("A", "a"));
        Assert.Equal(end.AddHours(1), scheduler.Data.LastEventCooldownEnd.Value);
        Assert.Equal(["C"], scheduler.Data.LastEventPriorities);
        Assert.Empty(scheduler.Data.RunningEvents);

        // An event that wasn't running has no planned end.
        _services[0].Finish("a");
        Assert.Equal(new HistoryItem("A", "a", 2, Now.Ticks), scheduler.GetEventHistory("A", "a"));
    }

    [Fact]
    public void AWrongClockDoesNotDelayEvents()
    {
        var scheduler = Start(Weekly, "Mon 4 May 10:00", "finished A a Mon 4 May 10:00");
        scheduler.Data.FinishedEvents[0] = new("A", "a", 1, Now.AddYears(9).Ticks);
        scheduler.Data.LastEventCooldownEnd.Value = Now.AddYears(9);
        scheduler.Init();
        Now = Now.AddHours(12);
        scheduler.TryStartEvent();
        Assert.Equal(["a 18h"], _services[0].Started);
    }

    /// <summary>An invalid entry must not keep the others from starting.</summary>
    [Theory]
    [InlineData("""{"Type": "Unknown", "Id": "x", "Duration": "1d"}""", "{}")]
    [InlineData("""{"Type": "A", "Id": "x"}""", """{"Type": "A", "Id": "x", "StartTime": "01/05/2026"}""")]
    public void InvalidEventsAreSkipped(string entry, string calendarEntry)
    {
        Start($$"""
            "Events": [{{entry}}, {"Type": "B", "Id": "b", "Duration": "1h"}], "CalendarEvents": [{{calendarEntry}}], "EventStartPriority": ["B"]
            """, "Mon 4 May 11:00").TryStartEvent();
        Assert.Equal(["b 1h"], _services[1].Started);
    }

    [Fact]
    public void GameEventsReachAllEnabledServicesEvenIfOneFails()
    {
        var scheduler = Start(Three, "Mon 4 May 11:00", "disabled B");
        _services[0].Fails = true;
        scheduler.DispatchGameEvent("Win");
        Assert.Equal(["", "", "Win"], _services.Select(static service => service.Handled));
        Assert.Contains("A fails to handle Win", Assert.Single(_log));
    }

    [Fact]
    public void AnEventThatFailsToStartIsNotTriedAgainOnTheSameLevel()
    {
        var scheduler = Start(Three, "Mon 4 May 11:00");
        _services[1].Fails = true;
        Assert.Throws<InvalidOperationException>(scheduler.TryStartEvent);
        scheduler.TryStartEvent();
        Assert.Equal(["b2 2h"], _services.SelectMany(static service => service.Started));
    }

    [Fact]
    public void AScheduleIsValidated()
    {
        Start("""
            "Events": [{}, {"Type": "A", "Id": "a", "Duration": "1d", "Cooldown": "1h", "AdjustDurationForLateStart": true, "MinAdjustedDuration": "1d"},
                {"Type": "A", "Id": "a", "ScheduledTime": "24h", "AdjustDurationForLateStart": true, "StartDate": "02/05/2026", "EndDate": "01/05/2026"}],
            "CalendarEvents": [{"Type": "A", "Id": "day", "Duration": "1d", "AdjustDurationForLateStart": true, "MinAdjustedDuration": "1d"}]
            """, "Mon 4 May 11:00").Config.VerifySettings(static (_, id) => id == "a", this);
        Assert.Equal("""
            Event data list has event config with empty id
            Event data list has duplicated event id a A
            Event a A scheduled time should be less than a day
            Event a A has no duration
            Event a A is repeatable but has no cooldowns
            Event a A has adjust duration flag but no MinAdjustedDuration
            Event a A start date and end date are mismatched
            Event day A is repeatable but have no cooldowns
            Event day A never starts, as its MinAdjustedDuration isn't shorter than its Duration
            Event day A was not found in event-specific config
            """, Assert.Single(_log));
    }

    [Fact]
    public void TheNextTimeOfAWeekIsFound()
    {
        DayOfWeek[] days = [DayOfWeek.Monday, DayOfWeek.Wednesday];
        var (ten, tuesday) = (TimeSpan.FromHours(10), new DateTime(2026, 5, 5, 12, 0, 0));
        Assert.Equal(new DateTime(2026, 5, 6, 10, 0, 0), TimeLogic.GetNextTimeTrigger(days, ten, tuesday, tuesday.AddDays(3)));
        Assert.Null(TimeLogic.GetNextTimeTrigger(days, ten, tuesday, tuesday.AddHours(21)));
        Assert.Equal(new DateTime(2026, 5, 4, 10, 0, 0), TimeLogic.GetCurrentIntervalStart(days, ten, TimeSpan.FromDays(2), tuesday));
        Assert.Null(TimeLogic.GetCurrentIntervalStart(days, ten, TimeSpan.FromDays(1), tuesday));
    }

    /// <summary>Creates a scheduler with this configuration and the services A, B and C.</summary>
    /// <param name="before">A change of its state, such as "running A"; empty for none.</param>
    EventScheduleService Start(string config, string now, string before = "")
    {
        Now = At(now);
        var settings = new EventScheduleConfig();
        settings.InitWithRemote($"{{{config}}}");
        var scheduler = new EventScheduleService(this, settings, new(), this, this);
        _services = [new(), new(), new()];
        foreach (var (type, service) in new[] { "A", "B", "C" }.Zip(_services))
            scheduler.RegisterEventService(type, service);

        var data = scheduler.Data;
        switch (before.Split(' '))
        {
            case ["level", var level]:
                Level = int.Parse(level);
                break;
            case ["last", "start", "at", "level", var level]:
                data.LastEventStartLevel.Value = int.Parse(level);
                break;
            case ["running", var type]:
                _services[type[0] - 'A'].IsRunning = true;
                break;
            case ["offered", var type, "at", "level", var level]:
                _services[type[0] - 'A'].IsOffered = true;
                data.LastEventStartLevel.Value = int.Parse(level);
                break;
            case ["disabled", var type]:
                _services[type[0] - 'A'].IsOff = true;
                break;
            case ["prefers", var type]:
                data.LastEventPriorities.Add(type);
                break;
            case ["cooldown", "until", .. var end]:
                data.LastEventCooldownEnd.Value = At(string.Join(' ', end));
                break;
            case ["finished", var type, var id, .. var end]:
                data.FinishedEvents.Add(new(type, id, 1, At(string.Join(' ', end)).Ticks));
                break;
        }
        return scheduler;
    }

    static DateTime At(string time) => DateTime.ParseExact($"{time} 2026", "ddd d MMM HH:mm yyyy", CultureInfo.InvariantCulture);

    int IModuleGameInterface.GetCurrentLevel() => Level;
    int IModuleGameInterface.GetCurrentPlayTime() => 0;
    void IModuleGameInterface.StartLevel(string eventId) { }
    void IModuleGameInterface.GiveReward(string productId, ProductRewardData[] rewards) { }
    void ILogger.Log(string message) { }
    void ILogger.LogError(string message) => _log.Add(message);

    sealed class Feature : IEventService
    {
        public event Action<string>? OnEventFinished;

        public List<string> Started { get; } = [];
        public string Handled { get; private set; } = "";
        public bool IsOff { get; set; }
        public bool IsRunning { get; set; }
        public bool IsOffered { get; set; }
        public bool Fails { get; set; }

        public void Finish(string id) => OnEventFinished!(id);

        public bool IsEnabled() => !IsOff;
        public bool HasEventRunning() => IsRunning;
        public bool IsEventActive(string id) => IsOffered || IsRunning;

        public void StartEvent(string id, TimeSpan duration)
        {
            Started.Add($"{id} {Kesh.Extensions.TimeSpanExtensions.ToConfigString(duration)}");
            if (Fails)
                throw new InvalidOperationException();
        }

        public void HandleGameEvent(string eventType) => Handled = Fails ? throw new InvalidOperationException() : eventType;
        public void DebugFinishEvent(string id) { }
    }
}
