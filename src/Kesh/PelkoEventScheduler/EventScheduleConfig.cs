using Kesh.Configs;
using Kesh.Services;
using Newtonsoft.Json;

namespace PelkoEventScheduler;

/// <summary>When the game's events take place.</summary>
[GameConfig(ConfigName = "EventScheduleConfig", Group = "events")]
public sealed class EventScheduleConfig : ConfigWithJson<EventScheduleConfig.Data>
{
    public EventConfig[] Events => Config.Events;
    public CalendarEventConfig[] CalendarEvents => Config.CalendarEvents;
    public int MinLevelsBetweenStarts => Config.MinLevelsBetweenStarts;
    public EventTypeItem[] EventStartPriority => Config.EventStartPriority;

    /// <summary>Logs all that is wrong with the schedule, as one error.</summary>
    /// <param name="checkEvents">Whether the feature of this type knows an event with this id.</param>
    public void VerifySettings(Func<string, string, bool> checkEvents, ILogger logger)
    {
        if (Events.Length == 0)
            return;
        var problems = new ScheduleCheck(checkEvents).Run(this);
        if (problems.Count > 0)
            logger.LogError(string.Join('\n', problems));
    }

    protected override List<JsonConverter> InitJsonConverters() => [.. base.InitJsonConverters(), new EventTypeItemConverter()];

    public sealed record Data
    {
        public EventConfig[] Events { get; init; } = [];
        public CalendarEventConfig[] CalendarEvents { get; init; } = [];

        /// <summary>From the start of one event to that of the next.</summary>
        public int MinLevelsBetweenStarts { get; init; }

        /// <summary>What starts first when several events could.</summary>
        public EventTypeItem[] EventStartPriority { get; init; } = [];
    }

    sealed class EventTypeItemConverter : ShortTextConverter<EventTypeItem>
    {
        protected override string ToText(EventTypeItem value) => value.Type;
        protected override EventTypeItem FromText(string? text) => new(text ?? "");
    }
}

/// <summary>A type of event; in a text it is that name alone.</summary>
public sealed record EventTypeItem([property: EventType] string Type);

/// <summary>Marks a text that names a type of event.</summary>
public sealed class EventTypeAttribute() : NamesAttribute("event type");
