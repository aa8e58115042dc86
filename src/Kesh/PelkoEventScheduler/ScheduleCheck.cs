namespace PelkoEventScheduler;

/// <summary>Finds events that can never start, have no cooldown or aren't unique.</summary>
/// <param name="isKnown">Returns whether an event exists, given its type and its id.</param>
sealed class ScheduleCheck(Func<string, string, bool> isKnown)
{
    readonly HashSet<(string, string)> _seen = [];
    readonly List<string> _problems = [];

    public IReadOnlyList<string> Run(EventScheduleConfig config)
    {
        foreach (var entry in config.Events)
        {
            if (!CheckId(entry))
                continue;
            Check(entry, (TimeSpan)entry.ScheduledTime >= TimeSpan.FromDays(1), "scheduled time should be less than a day");
            CheckDuration(entry);
            Check(entry, entry.Repeat && !IsAnySet(entry.Cooldown, entry.SameEventCooldown, entry.SameEventTypeCooldown), "is repeatable but has no cooldowns");
            CheckLateStart(entry);
            DateTime start = entry.StartDate, end = entry.EndDate;
            Check(entry, start > DateTime.MinValue && end > DateTime.MinValue && start >= end, "start date and end date are mismatched");
            CheckExists(entry);
        }
        foreach (var entry in config.CalendarEvents)
        {
            if (!CheckId(entry))
                continue;
            CheckDuration(entry);
            Check(entry, entry.Repeat && !IsAnySet(entry.SameEventCooldown, entry.SameEventTypeCooldown), "is repeatable but have no cooldowns");
            CheckLateStart(entry);
            CheckExists(entry);
        }
        return _problems;
    }

    /// <summary>Reports an event without an id, and returns false. Also reports an id that was used before.</summary>
    bool CheckId(EventConfigBase entry)
    {
        if (entry.Id.Length == 0)
        {
            _problems.Add("Event data list has event config with empty id");
            return false;
        }
        if (!_seen.Add((entry.Id, entry.Type)))
            _problems.Add($"Event data list has duplicated event id {entry.Id} {entry.Type}");
        return true;
    }

    void CheckDuration(EventConfigBase entry) => Check(entry, !IsAnySet(entry.Duration), "has no duration");

    void CheckLateStart(EventConfigBase entry)
    {
        if (!entry.AdjustDurationForLateStart)
            return;
        Check(entry, !IsAnySet(entry.MinAdjustedDuration), "has adjust duration flag but no MinAdjustedDuration");
        // An event for certain days never has all of its time left when it starts.
        var longest = entry is EventConfig { DaysOfWeekStart: [] } ? entry.Duration : entry.Duration - TimeSpan.FromTicks(1);
        Check(entry, IsAnySet(entry.Duration) && longest < entry.MinAdjustedDuration, "never starts, as its MinAdjustedDuration isn't shorter than its Duration");
    }

    void CheckExists(EventConfigBase entry) => Check(entry, !isKnown(entry.Type, entry.Id), "was not found in event-specific config");

    void Check(EventConfigBase entry, bool isWrong, string problem)
    {
        if (isWrong)
            _problems.Add($"Event {entry.Id} {entry.Type} {problem}");
    }

    static bool IsAnySet(params ReadOnlySpan<TimeSpan> durations)
    {
        foreach (var duration in durations)
            if (duration > TimeSpan.Zero)
                return true;
        return false;
    }
}
