using System.Text;
using Kesh.Extensions;

namespace PelkoEventScheduler;

// Functions for the developer menu.
public partial class EventScheduleService
{
    public void DebugStartEvent(EventConfigBase eventData)
    {
        logger.Log($"Force start event: {eventData.Type} {eventData.Id}");
        StartEvent(eventData, eventData.Duration);
    }

    public void DebugFinishEvent(EventConfigBase eventData)
    {
        logger.Log($"Force finish event: {eventData.Type} {eventData.Id}");
        _eventServices[eventData.Type].DebugFinishEvent(eventData.Id);
    }

    /// <summary>Reports what would start now and why the other events wouldn't, without starting anything.</summary>
    public string DebugUpdateEvents()
    {
        var report = new StringBuilder();
        if (TryGetNextAvailableEvent(out var regularEvent, out var duration, report))
            report.AppendLine($"Will start event: {regularEvent.Id} with duration {duration.ToConfigString()}");
        if (TryGetNextAvailableCalendarEvent(out var calendarEvent, out duration, report))
            report.AppendLine($"Will start calendar event: {calendarEvent.Id} with duration {duration.ToConfigString()}");
        return report.ToString();
    }

    public IEventService DebugGetEventService(string type) => _eventServices[type];

    public bool DebugIsEventReady(EventConfigBase eventData) =>
        CanBeEventStarted(eventData, gameInterface.GetCurrentLevel(), timeProvider.Now, report: null, out _, out _);

    /// <summary>
    /// Returns the index of the event's type in <see cref="EventSchedulerData.LastEventPriorities"/>, or the length of that list if
    /// it doesn't contain the type. Unlike <see cref="GetEventPriority"/>, this ignores the scheduler's configuration.
    /// </summary>
    public int DebugGetEventPriority(EventConfigBase eventData)
    {
        var index = data.LastEventPriorities.IndexOf(eventData.Type);
        return index >= 0 ? index : data.LastEventPriorities.Count;
    }

    public DateTime DebugTime() => timeProvider.Now;
}
