using Kesh.Extensions;
using Kesh.Services;

namespace PelkoEventScheduler;

/// <summary>
/// Starts the game's events at the scheduled times, and informs them of won and lost levels. The state is saved; all times are
/// local.
/// </summary>
public partial class EventScheduleService(
    IModuleGameInterface gameInterface, EventScheduleConfig config, EventSchedulerData data, ILogger logger, ITimeProvider timeProvider) : IService
{
    readonly OrderedDictionary<string, IEventService> _eventServices = [];

    public ITimeProvider TimeProvider => timeProvider;
    public EventScheduleConfig Config => config;
    public EventSchedulerData Data => data;

    /// <summary>The registered services by the type of their events, in the order of registration.</summary>
    public IReadOnlyDictionary<string, IEventService> EventServices => _eventServices;

    /// <summary>Returns the local time, as there is no server.</summary>
    public DateTime GetServerDateTime() => timeProvider.Now;

    public virtual void Init() => CorrectFutureTimes();

    public virtual void DeInit() { }

    public virtual void RegisterEventService(string type, IEventService service)
    {
        _eventServices.Add(type, service);
        service.OnEventFinished += id => EventFinished(type, id);
    }

    /// <summary>Starts one event, if any can start now. Events with a date are preferred.</summary>
    public virtual void TryStartEvent()
    {
        if (TryGetNextAvailableCalendarEvent(out var calendarEvent, out var duration))
        {
            logger.Log($"Should start calendar event: {calendarEvent.Type} {calendarEvent.Id}");
            StartEvent(calendarEvent, duration);
        }
        else if (TryGetNextAvailableEvent(out var regularEvent, out duration))
        {
            logger.Log($"Should start event: {regularEvent.Type} {regularEvent.Id}");
            StartEvent(regularEvent, duration);
        }
    }

    /// <param name="eventType">What has happened in the game: "Win" or "Lose".</param>
    public void DispatchGameEvent(string eventType)
    {
        logger.Log($"Dispatching global event: {eventType}");
        foreach (var (type, service) in _eventServices)
        {
            try
            {
                if (service.IsEnabled())
                    service.HandleGameEvent(eventType);
            }
            catch (Exception error)
            {
                // A faulty event must not keep the level from ending.
                logger.LogError($"{type} fails to handle {eventType}: {error}");
            }
        }
    }

    public virtual void StartEvent(EventConfigBase eventData, TimeSpan duration)
    {
        RecordRunningEvent(eventData, duration);
        _eventServices[eventData.Type].StartEvent(eventData.Id, duration);
        // The service may have ended an unanswered invitation to the same event first, which removes the record.
        RecordRunningEvent(eventData, duration);
    }

    public virtual void RecordRunningEvent(EventConfigBase eventData, TimeSpan duration)
    {
        data.LastEventStartLevel.Value = gameInterface.GetCurrentLevel();
        var item = new RunningItem(eventData.Type, eventData.Id, (timeProvider.Now + duration).Ticks);
        var index = FindRunning(item.Type, item.Id);
        if (index >= 0)
            data.RunningEvents[index] = item;
        else
            data.RunningEvents.Add(item);
    }

    /// <summary>
    /// Records the end of an event, and starts the pauses before the next one. They are counted from the planned end if that was
    /// earlier.
    /// </summary>
    public virtual void EventFinished(string type, string eventId)
    {
        var finish = timeProvider.Now;
        var running = FindRunning(type, eventId);
        if (running >= 0)
        {
            finish = Math.Min(finish.Ticks, data.RunningEvents[running].MaxFinishDateTime).ToTime();
            data.RunningEvents.RemoveAt(running);
        }
        logger.Log($"Received event finish: {type} {eventId} at {finish:f}");
        UpdateEventFinishDateTime(type, eventId, finish);
        if (Array.Find(config.Events, entry => entry.Type == type && entry.Id == eventId) is { } regularEvent)
            PrepareNextEvent(finish + regularEvent.Cooldown, regularEvent.NextEventPriority);
        else
        {
            // A calendar event has no cooldown, and prefers no next event.
            data.LastEventCooldownEnd.Value = finish;
            // The empty list isn't stored, so the preferences of the last regular event return when the game is restarted.
            data.LastEventPriorities.RealtimeValue.Clear();
        }
    }

    /// <summary>The record of a finished event; null if it has never finished.</summary>
    public HistoryItem? GetEventHistory(string type, string id)
    {
        foreach (var item in data.FinishedEvents)
            if (item.Type == type && item.Id == id)
                return item;
        return null;
    }

    /// <summary>The time at which an event of this type last finished; null if there was none.</summary>
    public DateTime? GetEventTypeFinishTime(string type)
    {
        var latest = 0L;
        foreach (var item in data.FinishedEvents)
            if (item.Type == type)
                latest = Math.Max(latest, item.FinishDateTime);
        return latest > 0 ? latest.ToTime() : null;
    }

    void PrepareNextEvent(DateTime cooldownEnd, EventTypeItem[] preferredTypes)
    {
        data.LastEventCooldownEnd.Value = cooldownEnd;
        logger.Log($"Next event cooldown till {cooldownEnd}");
        data.LastEventPriorities.RealtimeValue.Clear();
        data.LastEventPriorities.RealtimeValue.AddRange(preferredTypes.Select(static item => item.Type));
        data.LastEventPriorities.ElementChanged();
    }

    void UpdateEventFinishDateTime(string type, string id, DateTime finish)
    {
        var index = data.FinishedEvents.FindIndex(item => item.Type == type && item.Id == id);
        if (index < 0)
            data.FinishedEvents.Add(new(type, id, 1, finish.Ticks));
        else
            data.FinishedEvents[index] = new(type, id, data.FinishedEvents[index].EventFinishedCount + 1, finish.Ticks);
    }

    /// <summary>
    /// Corrects times in the future that were saved while the clock was wrong. They would keep events from starting until then.
    /// </summary>
    void CorrectFutureTimes()
    {
        var now = timeProvider.Now;
        for (var i = 0; i < data.FinishedEvents.Count; i++)
            if (data.FinishedEvents[i].FinishDateTime > now.Ticks)
                data.FinishedEvents[i] = data.FinishedEvents[i] with { FinishDateTime = now.Ticks };
        var latestEnd = now + config.Events.Select(static entry => (TimeSpan)entry.Cooldown).DefaultIfEmpty().Max();
        if (data.LastEventCooldownEnd.Value > latestEnd)
            data.LastEventCooldownEnd.Value = latestEnd;
    }

    int FindRunning(string type, string id) => data.RunningEvents.FindIndex(item => item.Type == type && item.Id == id);
}
