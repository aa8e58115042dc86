using Kesh.Configs;

namespace PelkoEventScheduler;

/// <summary>An event and when it may start. Dates and times of day are those of the player's clock.</summary>
public abstract record EventConfigBase
{
    public bool Enabled { get; init; } = true;

    /// <summary>The feature that the event belongs to.</summary>
    [EventType] public string Type { get; init; } = "";

    /// <summary>The feature's name for it.</summary>
    [Names("event")] public string Id { get; init; } = "";

    /// <summary>The lowest level on which it starts.</summary>
    public int StartLevel { get; init; }

    public bool Repeat { get; init; } = true;
    public TimeSpanValue Duration { get; init; } = TimeSpanValue.Empty;

    /// <summary>A late start shortens the event, so that it ends when it would have ended anyway.</summary>
    public bool AdjustDurationForLateStart { get; init; }

    /// <summary>With less time left than this the event doesn't start.</summary>
    public TimeSpanValue MinAdjustedDuration { get; init; } = TimeSpanValue.Empty;

    /// <summary>The pause until this event may come again.</summary>
    public TimeSpanValue SameEventCooldown { get; init; } = TimeSpanValue.Empty;

    /// <summary>The pause after any event of its type.</summary>
    public TimeSpanValue SameEventTypeCooldown { get; init; } = TimeSpanValue.Empty;
}

/// <summary>An event that comes every week, or whenever it can.</summary>
public sealed record EventConfig : EventConfigBase
{
    /// <summary>Without any it can start on every day, at any time.</summary>
    public DayOfWeek[] DaysOfWeekStart { get; init; } = [];

    /// <summary>On those days, the time since midnight.</summary>
    public TimeSpanValue ScheduledTime { get; init; } = TimeSpanValue.Empty;

    public DateTimeValue StartDate { get; init; } = DateTimeValue.Empty;
    public DateTimeValue EndDate { get; init; } = DateTimeValue.Empty;

    /// <summary>The pause after this event until any other may start.</summary>
    public TimeSpanValue Cooldown { get; init; } = TimeSpanValue.Empty;

    /// <summary>While an event of these types runs, this one waits.</summary>
    public EventTypeItem[] WaitForEventTypes { get; init; } = [];

    /// <summary>The types that go first when the next event is chosen.</summary>
    public EventTypeItem[] NextEventPriority { get; init; } = [];
}

/// <summary>An event that comes on a date.</summary>
public sealed record CalendarEventConfig : EventConfigBase
{
    public DateTimeValue StartTime { get; init; } = DateTimeValue.Empty;
}
