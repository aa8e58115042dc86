using Kesh.Extensions;
using Kesh.Services;

namespace PelkoEventScheduler;

/// <summary>
/// Starts the game's events when their time has come, and tells them how the player fares. What is on and what is over
/// outlives the game; all times are those of the player's clock.
/// </summary>
public partial class EventScheduleService(
    IModuleGameInterface gameInterface, EventScheduleConfig config, EventSchedulerData data, ILogger logger, ITimeProvider timeProvider) : IService
{
    readonly OrderedDictionary<string, IEventService> _eventServices = [];

    public ITimeProvider TimeProvider => timeProvider;
    public EventScheduleConfig Config => config;
    public EventSchedulerData Data => data;

    /// <summary>By the type of their events, in the order in which they have come.</summary>
    public IReadOnlyDictionary<string, IEventService> EventServices => _eventServices;

    public DateTime GetServerDateTime() => timeProvider.Now;

    public virtual void Init() => ForgetTimesToCome();

    public virtual void DeInit() { }

    public virtual void RegisterEventService(string type, IEventService service)
    {
        _eventServices.Add(type, service);
        service.OnEventFinished += id => EventFinished(type, id);
    }

    /// <summary>Starts one event, if any may start now. Those of the calendar go first.</summary>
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
                // The player has won the level all the same.
                logger.LogError($"{type} fails to handle {eventType}: {error}");
            }
        }
    }

    public virtual void StartEvent(EventConfigBase eventData, TimeSpan duration)
    {
        RecordRunningEvent(eventData, duration);
        _eventServices[eventData.Type].StartEvent(eventData.Id, duration);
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

    /// <summary>The pauses until the next event begin now, or when this one was due to end if that was earlier.</summary>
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
        data.LastEventCooldownEnd.Value = finish;
        data.LastEventPriorities.RealtimeValue.Clear();
        if (Array.Find(config.Events, entry => entry.Type == type && entry.Id == eventId) is not { } eventData)
            return;
        data.LastEventCooldownEnd.Value = finish + eventData.Cooldown;
        logger.Log($"Next event cooldown till {data.LastEventCooldownEnd.Value}");
        data.LastEventPriorities.RealtimeValue.AddRange(eventData.NextEventPriority.Select(static item => item.Type));
        data.LastEventPriorities.ElementChanged();
    }

    /// <summary>None when it has never finished.</summary>
    public HistoryItem? GetEventHistory(string type, string id)
    {
        foreach (var item in data.FinishedEvents)
            if (item.Type == type && item.Id == id)
                return item;
        return null;
    }

    /// <summary>When an event of this type has last finished.</summary>
    public DateTime? GetEventTypeFinishTime(string type)
    {
        var latest = 0L;
        foreach (var item in data.FinishedEvents)
            if (item.Type == type)
                latest = Math.Max(latest, item.FinishDateTime);
        return latest > 0 ? latest.ToTime() : null;
    }

    void UpdateEventFinishDateTime(string type, string id, DateTime finish)
    {
        var index = data.FinishedEvents.FindIndex(item => item.Type == type && item.Id == id);
        if (index < 0)
            data.FinishedEvents.Add(new(type, id, 1, finish.Ticks));
        else
            data.FinishedEvents[index] = new(type, id, data.FinishedEvents[index].EventFinishedCount + 1, finish.Ticks);
    }

    /// <summary>While the clock was wrong, an event may have finished in a year to come. It must not keep the next one away until then.</summary>
    void ForgetTimesToCome()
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
