using PelkoEventScheduler;

namespace DataStorage;

/// <summary>What is remembered of the events that come and go.</summary>
public sealed class Events
{
    public EventSchedulerData Schedule { get; } = new();
}
