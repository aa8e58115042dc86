using Engine;
using Kesh.Extensions;
using Kesh.Services;
using PelkoEventScheduler;

namespace Services.EventsScheduler;

/// <summary>
/// The game's event scheduler. It tries to start an event once a second, and computes when the next one starts or ends.
/// </summary>
public sealed class RuderaDiverOruvozovUvozure(
    IModuleGameInterface gameInterface, EventScheduleConfig config, EventSchedulerData data, ITimeProvider timeProvider)
    : EventScheduleService(gameInterface, config, data, GlobalService.DebugLog.GetLogger(DebugLogType.Time), timeProvider)
{
    const float TickSeconds = 1;

    readonly IModuleGameInterface _gameInterface = gameInterface;
    readonly OrderedDictionary<string, IEventUiProvider> _eventUiProviders = [];
    readonly TimerService _timerService = GlobalService.Timer;

    /// <summary>Raised when an event starts, with its type and its id.</summary>
    public event Action<string, string>? OnEventStarted;

    public override void Init()
    {
        base.Init();
        _timerService.Interval.AddListener(TryStartEvent, TickSeconds);
        // Marks the moment in the log from which events can start.
        Log.Info("Init1");
    }

    public override void DeInit() => _timerService.Interval.RemoveListener(TryStartEvent);

    public override void StartEvent(EventConfigBase eventData, TimeSpan duration)
    {
        base.StartEvent(eventData, duration);
        OnEventStarted?.Invoke(eventData.Type, eventData.Id);
        Log.Info($"start event: {eventData.Id} type: {eventData.Type}");
    }

    /// <summary>
    /// Adds the elements of an event type to the screens at the end of a level. No event of the game has any yet.
    /// </summary>
    public void RegisterUiProvider(string type, IEventUiProvider provider) => _eventUiProviders.Add(type, provider);

    public List<IEventUiProvider> GetWinScreenUiProviders() => [.. _eventUiProviders.Values.Where(static provider => provider.HasWinScreenProgress())];
    public List<IEventUiProvider> GetLoseProgressUiProviders() => [.. _eventUiProviders.Values.Where(static provider => provider.HasProgressToLose())];

    /// <summary>Returns when an event next starts, ends or gives its reward; null if that isn't known.</summary>
    /// <param name="trigger">The type of an event and the moment to find, as in "Lava_start".</param>
    /// <param name="triggerParam">The id of the event, or null for the first one of this type.</param>
    public DateTime? GetNextTriggerTime(string trigger, string? triggerParam, DateTime minTime, DateTime maxTime)
    {
        foreach (var entry in Config.Events)
        {
            if (!string.IsNullOrEmpty(triggerParam) && !IsSame(triggerParam, entry.Id))
                continue;
            if (IsSame(trigger, $"{entry.Type}_start"))
                return GetEventNextStart(entry, minTime, maxTime);
            if (IsSame(trigger, $"{entry.Type}_end"))
                return GetEventNextEnd(entry, checkProgress: true);
            if (IsSame(trigger, $"{entry.Type}_timeout"))
                return GetEventNextEnd(entry, checkProgress: false);
            if (IsSame(trigger, $"{entry.Type}_reward"))
                return GetEventNextRewardTime(minTime, entry);
        }
        return null;

        static bool IsSame(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);
    }

    public DateTime? GetEventNextStart(EventConfig eventData, DateTime minTime, DateTime maxTime)
    {
        var history = GetEventHistory(eventData.Type, eventData.Id);
        var isOverForGood = history != null && !eventData.Repeat;
        var isTooEarly = _gameInterface.GetCurrentLevel() < eventData.StartLevel;
        if (!eventData.Enabled || isOverForGood || isTooEarly)
            return null;
        if (!EventServices.TryGetValue(eventData.Type, out var service) || !service.IsEnabled() || service.HasEventRunning())
            return null;
        var start = TimeLogic.GetNextTimeTrigger(eventData.DaysOfWeekStart, eventData.ScheduledTime, minTime, maxTime);
        var cooldownEnd = history is { } finished ? finished.FinishDateTime.ToTime() + eventData.SameEventCooldown : DateTime.MinValue;
        return start < cooldownEnd ? cooldownEnd : start;
    }

    /// <param name="checkProgress">Whether to ask the event itself for its end, if it provides that.</param>
    public DateTime? GetEventNextEnd(EventConfig eventData, bool checkProgress)
    {
        if (checkProgress && EventServices.GetValueOrDefault(eventData.Type) is IEventServiceExtension service)
            return service.HasEventProgress() ? service.GetCurrentEventEndTime() : null;
        foreach (var item in Data.RunningEvents)
            if (item.Type == eventData.Type && item.Id == eventData.Id)
                return item.MaxFinishDateTime.ToTime();
        return null;
    }

    public DateTime? GetEventNextRewardTime(DateTime minTime, EventConfig eventData) =>
        EventServices.GetValueOrDefault(eventData.Type) is IEventServiceExtension service && service.HasPendingRewards() ? minTime : null;

    /// <inheritdoc cref="EventScheduleService.DispatchGameEvent"/>
    public void DispatchGameEventExtended(string eventType) => DispatchGameEvent(eventType);

    /// <summary>Reserved: always returns false.</summary>
    public static bool CheckEventInConfig(string eventType, string eventId) => false;
}
