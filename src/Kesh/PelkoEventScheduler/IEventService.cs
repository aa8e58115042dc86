namespace PelkoEventScheduler;

/// <summary>
/// A feature that has timed events. It must tell of the end of each event that it was asked to start, whatever came of it,
/// as the pauses until the next one begin then.
/// </summary>
public interface IEventService
{
    /// <summary>The id of an event that is over.</summary>
    event Action<string>? OnEventFinished;

    /// <summary>While it is off, none of its events starts, and it isn't told what happens in the game.</summary>
    bool IsEnabled();

    /// <summary>One of its events is on, so no other may start.</summary>
    bool HasEventRunning();

    bool IsEventActive(string id);

    void StartEvent(string id, TimeSpan duration);

    /// <param name="eventType">What has happened in the game: "Win" or "Lose".</param>
    void HandleGameEvent(string eventType);

    void DebugFinishEvent(string id);
}
