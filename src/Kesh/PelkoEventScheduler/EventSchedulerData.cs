using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace PelkoEventScheduler;

/// <summary>What the scheduler of events remembers from one start of the game to the next.</summary>
public sealed class EventSchedulerData
{
    public PlayerPrefsSerializableList<HistoryItem> FinishedEvents { get; } = new("Events.Scheduler.FinishedEvents");
    public PlayerPrefsSerializableList<RunningItem> RunningEvents { get; } = new("Events.Scheduler.RunningEvents");
    public PlayerPrefsDateTime LastEventCooldownEnd { get; } = new("Events.Scheduler.LastEventCooldownEnd");

    /// <summary>The types that go first at the next choice.</summary>
    public PlayerPrefsSerializableList<string> LastEventPriorities { get; } = new("Events.Scheduler.LastEventPriorities");

    public PlayerPrefsInt LastEventStartLevel { get; } = new("Events.Scheduler.LastEventStartLevel", -1);
}

/// <summary>An event that has finished at least once; the time is in ticks of the player's clock.</summary>
public record struct HistoryItem(string Type, string Id, int EventFinishedCount, long FinishDateTime);

/// <summary>An event that is on; the time is in ticks of the player's clock.</summary>
public record struct RunningItem(string Type, string Id, long MaxFinishDateTime);
