using System.Diagnostics.CodeAnalysis;
using System.Text;
using Kesh.Extensions;

namespace PelkoEventScheduler;

// Decides which event can start now. If a report is passed, the reasons against the other events are added to it: each check that
// fails adds its own with Refuse, which returns false.
public partial class EventScheduleService
{
    /// <summary>An event whose priority has this number, or a higher one, never starts.</summary>
    const int LowestPriority = 99;

    public virtual bool HasEventToStart() => TryGetNextAvailableEvent(out _, out _) || TryGetNextAvailableCalendarEvent(out _, out _);

    public virtual bool TryGetNextAvailableEvent([NotNullWhen(true)] out EventConfig? eventData, out TimeSpan duration, StringBuilder? report = null)
    {
        (eventData, duration) = (null, default);
        var now = timeProvider.Now;
        if (now < data.LastEventCooldownEnd.Value)
            return Refuse(report?.AppendLine($"Events cooldown till {data.LastEventCooldownEnd.Value.ToLocalString()}"));
        if (IsTooSoon(report))
            return false;

        var best = LowestPriority;
        foreach (var entry in config.Events)
        {
            if (!CanBeEventStarted(entry, gameInterface.GetCurrentLevel(), now, report, out _, out var entryDuration))
                continue;
            var priority = GetEventPriority(entry);
            // Of several events of one type, the last one is chosen.
            if (priority >= best && entry.Type != eventData?.Type)
                report?.AppendLine($"{entry.Id}: skipped by priority {priority}");
            else
                (eventData, duration, best) = (entry, entryDuration, priority);
        }
        return eventData != null;
    }

    /// <summary>
    /// Finds the first calendar event in the configuration that can start. Priorities and the cooldown after the last event don't
    /// apply to calendar events.
    /// </summary>
    public virtual bool TryGetNextAvailableCalendarEvent(
        [NotNullWhen(true)] out CalendarEventConfig? eventData, out TimeSpan duration, StringBuilder? report = null)
    {
        (eventData, duration) = (null, default);
        if (IsTooSoon(report))
            return false;
        foreach (var entry in config.CalendarEvents)
        {
            if (!CanBeEventStarted(entry, gameInterface.GetCurrentLevel(), timeProvider.Now, report, out _, out duration))
                continue;
            eventData = entry;
            return true;
        }
        return false;
    }

    /// <summary>
    /// Returns the priority of an event, where lower numbers are preferred: first the types in
    /// <see cref="EventSchedulerData.LastEventPriorities"/>, then those in the scheduler's configuration, then all others.
    /// </summary>
    public virtual int GetEventPriority(EventConfigBase eventData)
    {
        var last = data.LastEventPriorities.IndexOf(eventData.Type);
        if (last >= 0)
            return last;
        var configured = Array.FindIndex(config.EventStartPriority, item => item.Type == eventData.Type);
        return data.LastEventPriorities.Count + (configured >= 0 ? configured : config.EventStartPriority.Length);
    }

    /// <param name="start">The beginning of the event's current time window.</param>
    /// <param name="duration">The duration that the event would have.</param>
    public virtual bool CanBeEventStarted(
        EventConfigBase eventData, int currentLevel, DateTime currentDateTime, StringBuilder? report, out DateTime start, out TimeSpan duration)
    {
        (start, duration) = (DateTime.MinValue, eventData.Duration);
        if (!IsFeatureReady(eventData, report) || !IsCooldownOver(eventData, currentDateTime, report))
            return false;
        if (currentLevel < eventData.StartLevel)
            return Refuse(report?.AppendLine($"{eventData.Id}: starts on level {eventData.StartLevel}"));
        var hasBegun = eventData switch
        {
            EventConfig regular => IsAvailable(regular, currentDateTime, report) && CheckStartDays(regular, currentDateTime, report, out start),
            CalendarEventConfig calendar => CheckCalendarEventStart(calendar, currentDateTime, report, out start),
            _ => false,
        };
        return hasBegun && HasTimeLeft(eventData, currentDateTime, report, start, ref duration);
    }

    bool IsTooSoon(StringBuilder? report)
    {
        var firstLevel = data.LastEventStartLevel.Value + config.MinLevelsBetweenStarts;
        if (gameInterface.GetCurrentLevel() >= firstLevel)
            return false;
        report?.AppendLine($"Events start delayed till level {firstLevel}");
        return true;
    }

    /// <summary>
    /// Whether the event and its feature are enabled, no event of the feature is running, and this one hasn't already started on the
    /// player's level.
    /// </summary>
    bool IsFeatureReady(EventConfigBase eventData, StringBuilder? report)
    {
        if (!eventData.Enabled)
            return Refuse(report?.AppendLine($"{eventData.Id} is disabled"));
        if (!_eventServices.TryGetValue(eventData.Type, out var service))
            return Refuse(report?.AppendLine($"{eventData.Id}: there is no service for {eventData.Type}"));
        if (!service.IsEnabled())
            return Refuse(report?.AppendLine($"{eventData.Id}: service is disabled"));
        if (service.HasEventRunning())
            return Refuse(report?.AppendLine($"{eventData.Id}: service already have event"));
        // An event that waits for the player to accept it isn't running yet. Without a minimum of levels between two starts, it would
        // start anew each second.
        if (service.IsEventActive(eventData.Id) && gameInterface.GetCurrentLevel() == data.LastEventStartLevel.Value)
            return Refuse(report?.AppendLine($"{eventData.Id}: has already started on this level"));
        return true;
    }

    /// <summary>Whether the event can start again after it, or another one of its type, has finished.</summary>
    bool IsCooldownOver(EventConfigBase eventData, DateTime now, StringBuilder? report)
    {
        if (GetEventHistory(eventData.Type, eventData.Id) is { } history)
        {
            if (!eventData.Repeat)
                return Refuse(report?.AppendLine($"{eventData.Id}: is non-repeating and already completed"));
            var end = history.FinishDateTime.ToTime() + eventData.SameEventCooldown;
            if (now < end)
                return Refuse(report?.AppendLine($"{eventData.Id}: is in SameEventCooldown till {end.ToLocalString()}"));
        }
        if (GetEventTypeFinishTime(eventData.Type) + eventData.SameEventTypeCooldown is { } typeEnd && now < typeEnd)
            return Refuse(report?.AppendLine($"{eventData.Id}: is in SameEventTypeCooldown till {typeEnd.ToLocalString()}"));
        return true;
    }

    /// <summary>Whether the date is between the configured ones, and no event is running that this one must wait for.</summary>
    bool IsAvailable(EventConfig eventData, DateTime now, StringBuilder? report)
    {
        DateTime startDate = eventData.StartDate, endDate = eventData.EndDate;
        if (startDate > now)
            return Refuse(report?.AppendLine($"{eventData.Id}: not ready to start, available from {startDate}"));
        if (endDate > DateTime.MinValue && now > endDate)
            return Refuse(report?.AppendLine($"{eventData.Id}: too late to start, available till {endDate}"));
        foreach (var item in eventData.WaitForEventTypes)
            if (_eventServices.TryGetValue(item.Type, out var service) && service.HasEventRunning())
                return Refuse(report?.AppendLine($"{eventData.Id}: blocked by {item.Type}"));
        return true;
    }

    static bool CheckStartDays(EventConfig eventData, DateTime now, StringBuilder? report, out DateTime start)
    {
        start = now;
        if (eventData.DaysOfWeekStart.Length == 0)
            return true;
        foreach (var day in eventData.DaysOfWeekStart)
        {
            start = TimeLogic.GetLatestStart(day, eventData.ScheduledTime, now);
            if (now < start + eventData.Duration)
                return true;
            ReportWindow(eventData, start, report);
        }
        start = DateTime.MinValue;
        return false;
    }

    /// <summary>
    /// Whether the event's time window is open, which excludes both of its ends. The windows of a repeating event follow each
    /// other at equal distances.
    /// </summary>
    static bool CheckCalendarEventStart(CalendarEventConfig eventData, DateTime now, StringBuilder? report, out DateTime start)
    {
        start = eventData.StartTime;
        if (eventData.Repeat)
        {
            var period = (TimeSpan)eventData.Duration + eventData.SameEventCooldown;
            if (period <= TimeSpan.Zero)
                return Refuse(report?.AppendLine($"{eventData.Id}: has no time between its windows"));
            if (start < now)
                // A window that begins exactly now isn't open yet, so this keeps the previous one.
                start += (now - start - TimeSpan.FromTicks(1)).Ticks / period.Ticks * period;
        }
        if (start < now && now < start + eventData.Duration)
            return true;
        ReportWindow(eventData, start, report);
        start = DateTime.MinValue;
        return false;
    }

    static void ReportWindow(EventConfigBase eventData, DateTime start, StringBuilder? report) =>
        report?.AppendLine($"{eventData.Id}: is outside of window {start.ToLocalString()}..{(start + eventData.Duration).ToLocalString()}");

    bool HasTimeLeft(EventConfigBase eventData, DateTime now, StringBuilder? report, DateTime start, ref TimeSpan duration)
    {
        report?.AppendLine($"{eventData.Id}: possible start time {start.ToLocalString()}");
        if (!eventData.AdjustDurationForLateStart)
            return true;
        var remaining = start + eventData.Duration - now;
        if (remaining < eventData.MinAdjustedDuration)
            return Refuse(report?.AppendLine($"{eventData.Id}: has {remaining} of {duration}"));
        // Only now, as an event that is refused is checked again each second.
        logger.Log($"Event {eventData.Type} {eventData.Id} has {remaining} of {duration}");
        duration = remaining;
        return true;
    }

    /// <summary>Returns false, so that a check can add its reason to the report and fail in a single statement.</summary>
    static bool Refuse(StringBuilder? _) => false;
}
