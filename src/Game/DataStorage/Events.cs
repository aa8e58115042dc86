using PelkoEventScheduler;

namespace DataStorage;

/// <summary>Stores the player's state in live events.</summary>
public sealed class Events
{
    public EventSchedulerData Schedule { get; } = new();
}
