using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace PelkoEventScheduler;

/// <summary>The saved state of the event scheduler.</summary>
public sealed class EventSchedulerData
{
    public PlayerPrefsSerializableList<HistoryItem> FinishedEvents { get; } = new("Events.Scheduler.FinishedEvents");
    public PlayerPrefsSerializableList<RunningItem> RunningEvents { get; } = new("Events.Scheduler.RunningEvents");
    public PlayerPrefsDateTime LastEventCooldownEnd { get; } = new("Events.Scheduler.LastEventCooldownEnd");

    /// <summary>The types that the configuration of the last event prefers for the next one.</summary>
    public PlayerPrefsSerializableList<string> LastEventPriorities { get; } = new("Events.Scheduler.LastEventPriorities");

    /// <summary>The level on which the last event has started; -1 if there was none.</summary>
    public PlayerPrefsInt LastEventStartLevel { get; } = new("Events.Scheduler.LastEventStartLevel", -1);
}

/// <summary>An event that has finished at least once. The time is local, in ticks.</summary>
public record struct HistoryItem(string Type, string Id, int EventFinishedCount, long FinishDateTime);

/// <summary>An event that is running. The time is local, in ticks.</summary>
public record struct RunningItem(string Type, string Id, long MaxFinishDateTime);
