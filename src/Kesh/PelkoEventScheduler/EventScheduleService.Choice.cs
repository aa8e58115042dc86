using Kesh.Extensions;
using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace PelkoEventScheduler;

// Which event may start now. Who hands in a report reads there why the others may not.
public partial class EventScheduleService
{
    /// <summary>Whoever has a number as high as this never starts.</summary>
    const int LowestPriority = 99;

    public virtual bool HasEventToStart() => TryGetNextAvailableEvent(out _, out _) || TryGetNextAvailableCalendarEvent(out _, out _);

    public virtual bool TryGetNextAvailableEvent([NotNullWhen(true)] out EventConfig? eventData, out TimeSpan duration, StringBuilder? report = null)
    {
        (eventData, duration) = (null, default);
        var now = timeProvider.Now;
        if (now < data.LastEventCooldownEnd.Value)
            return No(report?.AppendLine($"Events cooldown till {data.LastEventCooldownEnd.Value.ToLocalString()}"));
        if (IsTooSoon(report))
            return false;

        var best = LowestPriority;
        foreach (var entry in config.Events)
        {
            if (!CanBeEventStarted(entry, gameInterface.GetCurrentLevel(), now, report, out _, out var entryDuration))
                continue;
            var priority = GetEventPriority(entry);
            if (priority >= best && entry.Type != eventData?.Type)
                report?.AppendLine($"{entry.Id}: skipped by priority {priority}");
            else
                (eventData, duration, best) = (entry, entryDuration, priority);
        }
        return eventData != null;
    }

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

    /// <summary>The lower, the sooner: first what the last event has named, then what is configured, then all others.</summary>
    public virtual int GetEventPriority(EventConfigBase eventData)
    {
        var last = data.LastEventPriorities.IndexOf(eventData.Type);
        if (last >= 0)
            return last;
        var configured = Array.FindIndex(config.EventStartPriority, item => item.Type == eventData.Type);
        return data.LastEventPriorities.Count + (configured >= 0 ? configured : config.EventStartPriority.Length);
    }

    /// <param name="start">When its window began.</param>
    /// <param name="duration">How much of it is left.</param>
    public virtual bool CanBeEventStarted(
        EventConfigBase eventData, int currentLevel, DateTime currentDateTime, StringBuilder? report, out DateTime start, out TimeSpan duration)
    {
        (start, duration) = (DateTime.MinValue, eventData.Duration);
        return IsFree(eventData, report)
            && IsRested(eventData, currentDateTime, report)
            && (currentLevel >= eventData.StartLevel || No(report?.AppendLine($"{eventData.Id}: starts on level {eventData.StartLevel}")))
            && eventData switch
            {
                EventConfig regular => IsInSeason(regular, currentDateTime, report) && CheckStartDays(regular, currentDateTime, report, out start),
                CalendarEventConfig calendar => CheckCalendarEventStart(calendar, currentDateTime, report, out start),
                _ => false,
            }
            && HasTimeLeft(eventData, currentDateTime, report, start, ref duration);
    }

    bool IsTooSoon(StringBuilder? report)
    {
        var gate = data.LastEventStartLevel.Value + config.MinLevelsBetweenStarts;
        return gameInterface.GetCurrentLevel() < gate && !No(report?.AppendLine($"Events start delayed till level {gate}"));
    }

    bool IsFree(EventConfigBase eventData, StringBuilder? report)
    {
        if (!eventData.Enabled)
            return No(report?.AppendLine($"{eventData.Id} is disabled"));
        if (!_eventServices.TryGetValue(eventData.Type, out var service))
            return No(report?.AppendLine($"{eventData.Id}: there is no service for {eventData.Type}"));
        if (!service.IsEnabled())
            return No(report?.AppendLine($"{eventData.Id}: service is disabled"));
        return !service.HasEventRunning() || No(report?.AppendLine($"{eventData.Id}: service already have event"));
    }

    bool IsRested(EventConfigBase eventData, DateTime now, StringBuilder? report)
    {
        if (GetEventHistory(eventData.Type, eventData.Id) is { } history)
        {
            if (!eventData.Repeat)
                return No(report?.AppendLine($"{eventData.Id}: is non-repeating and already completed"));
            var end = history.FinishDateTime.ToTime() + eventData.SameEventCooldown;
            if (now < end)
                return No(report?.AppendLine($"{eventData.Id}: is in SameEventCooldown till {end.ToLocalString()}"));
        }
        var typeEnd = GetEventTypeFinishTime(eventData.Type) + eventData.SameEventTypeCooldown;
        return !(now < typeEnd) || No(report?.AppendLine($"{eventData.Id}: is in SameEventTypeCooldown till {typeEnd.Value.ToLocalString()}"));
    }

    bool IsInSeason(EventConfig eventData, DateTime now, StringBuilder? report)
    {
        DateTime startDate = eventData.StartDate, endDate = eventData.EndDate;
        if (startDate > now)
            return No(report?.AppendLine($"{eventData.Id}: not ready to start, available from {startDate}"));
        if (endDate > DateTime.MinValue && now > endDate)
            return No(report?.AppendLine($"{eventData.Id}: too late to start, available till {endDate}"));
        foreach (var item in eventData.WaitForEventTypes)
            if (_eventServices.TryGetValue(item.Type, out var service) && service.HasEventRunning())
                return No(report?.AppendLine($"{eventData.Id}: blocked by {item.Type}"));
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

    /// <summary>Windows follow each other at the same distance if the event repeats. Neither their beginning nor their end belongs to them.</summary>
    static bool CheckCalendarEventStart(CalendarEventConfig eventData, DateTime now, StringBuilder? report, out DateTime start)
    {
        start = eventData.StartTime;
        if (eventData.Repeat)
        {
            var period = (TimeSpan)eventData.Duration + eventData.SameEventCooldown;
            if (period <= TimeSpan.Zero)
                return No(report?.AppendLine($"{eventData.Id}: has no time between its windows"));
            if (start < now)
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
        logger.Log($"Event {eventData.Type} {eventData.Id} has {remaining} of {duration} ");
        if (remaining < eventData.MinAdjustedDuration)
            return No(report?.AppendLine($"{eventData.Id}: has {remaining} of {duration}"));
        duration = remaining;
        return true;
    }

    /// <summary>The reason is in the report by now, if anybody wants one.</summary>
    static bool No(StringBuilder? _) => false;
}
