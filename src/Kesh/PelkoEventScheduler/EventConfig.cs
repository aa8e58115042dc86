using Kesh.Configs;

namespace PelkoEventScheduler;

/// <summary>An event and the conditions for its start. All dates and times are local.</summary>
public abstract record EventConfigBase
{
    public bool Enabled { get; init; } = true;

    /// <summary>The feature that the event belongs to.</summary>
    [EventType] public string Type { get; init; } = "";

    /// <summary>The event's id within its feature.</summary>
    [RefersTo("event")] public string Id { get; init; } = "";

    /// <summary>The lowest level on which the event can start.</summary>
    public int StartLevel { get; init; }

    public bool Repeat { get; init; } = true;
    public TimeSpanValue Duration { get; init; } = TimeSpanValue.Empty;

    /// <summary>Whether a late start shortens the event, so that it ends at the planned time.</summary>
    public bool AdjustDurationForLateStart { get; init; }

    /// <summary>The shortest remaining time with which a shortened event still starts.</summary>
    public TimeSpanValue MinAdjustedDuration { get; init; } = TimeSpanValue.Empty;

    /// <summary>The pause before the same event can start again.</summary>
    public TimeSpanValue SameEventCooldown { get; init; } = TimeSpanValue.Empty;

    /// <summary>The pause after any event of the same type.</summary>
    public TimeSpanValue SameEventTypeCooldown { get; init; } = TimeSpanValue.Empty;
}

/// <summary>An event planned for certain days of the week, or for any time.</summary>
public sealed record EventConfig : EventConfigBase
{
    /// <summary>The days of the planned start; if there are none, the event can start at any time.</summary>
    public DayOfWeek[] DaysOfWeekStart { get; init; } = [];

    /// <summary>The start on these days, as the time since midnight.</summary>
    public TimeSpanValue ScheduledTime { get; init; } = TimeSpanValue.Empty;

    public DateTimeValue StartDate { get; init; } = DateTimeValue.Empty;
    public DateTimeValue EndDate { get; init; } = DateTimeValue.Empty;

    /// <summary>The pause after this event before another one can start.</summary>
    public TimeSpanValue Cooldown { get; init; } = TimeSpanValue.Empty;

    /// <summary>The types of events that keep this one from starting while they run.</summary>
    public EventTypeItem[] WaitForEventTypes { get; init; } = [];

    /// <summary>The types that are preferred when the event after this one is chosen.</summary>
    public EventTypeItem[] NextEventPriority { get; init; } = [];
}

/// <summary>An event that starts on a date.</summary>
public sealed record CalendarEventConfig : EventConfigBase
{
    public DateTimeValue StartTime { get; init; } = DateTimeValue.Empty;
}
