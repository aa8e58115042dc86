using Kesh.Configs;
using Kesh.Services;
using Newtonsoft.Json;

namespace PelkoEventScheduler;

/// <summary>The schedule of the game's events.</summary>
[GameConfig(ConfigName = "EventScheduleConfig", Group = "events")]
public sealed class EventScheduleConfig : ConfigWithJson<EventScheduleConfig.Data>
{
    public EventConfig[] Events => Config.Events;
    public CalendarEventConfig[] CalendarEvents => Config.CalendarEvents;
    public int MinLevelsBetweenStarts => Config.MinLevelsBetweenStarts;
    public EventTypeItem[] EventStartPriority => Config.EventStartPriority;

    /// <summary>Checks the schedule, and logs all faults as a single error.</summary>
    /// <inheritdoc cref="FindFaults" path="/param"/>
    public void VerifySettings(Func<string, string, bool> checkEvents, ILogger logger)
    {
        if (FindFaults(checkEvents) is { Count: > 0 } faults)
            logger.LogError(string.Join('\n', faults));
    }

    /// <summary>Returns all faults of the schedule; none if it has no regular events, even if it has calendar events.</summary>
    /// <param name="checkEvents">Returns whether an event exists, given its type and its id.</param>
    public IReadOnlyList<string> FindFaults(Func<string, string, bool> checkEvents) =>
        Events.Length == 0 ? [] : new ScheduleCheck(checkEvents).Run(this);

    protected override List<JsonConverter> InitJsonConverters() => [.. base.InitJsonConverters(), new EventTypeItemConverter()];

    public sealed record Data
    {
        public EventConfig[] Events { get; init; } = [];
        public CalendarEventConfig[] CalendarEvents { get; init; } = [];

        /// <summary>The number of levels from the start of one event to that of the next.</summary>
        public int MinLevelsBetweenStarts { get; init; }

        /// <summary>The types in the order in which they are preferred when several events can start.</summary>
        public EventTypeItem[] EventStartPriority { get; init; } = [];
    }

    sealed class EventTypeItemConverter : ShortTextConverter<EventTypeItem>
    {
        protected override string ToText(EventTypeItem value) => value.Type;
        protected override EventTypeItem FromText(string? text) => new(text ?? "");
    }
}

/// <summary>A type of event, stored as its name alone.</summary>
public sealed record EventTypeItem([property: EventType] string Type);

/// <summary>Marks a property that holds the name of an event type.</summary>
public sealed class EventTypeAttribute() : RefersToAttribute("event type");
