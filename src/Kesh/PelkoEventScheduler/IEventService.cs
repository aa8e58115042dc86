namespace PelkoEventScheduler;

/// <summary>
/// A feature with timed events. It must raise <see cref="OnEventFinished"/> for each event that it was asked to start, whatever
/// happens to the event, as the pauses before the next one begin then.
/// </summary>
public interface IEventService
{
    /// <summary>Raised with the id of an event that has ended.</summary>
    event Action<string>? OnEventFinished;

    /// <summary>
    /// Whether the feature is enabled. Otherwise none of its events starts, and it isn't informed of won and lost levels.
    /// </summary>
    bool IsEnabled();

    /// <summary>Whether one of its events is running, so that no other can start.</summary>
    bool HasEventRunning();

    /// <summary>Whether the event is running, or waits for the player to accept it.</summary>
    bool IsEventActive(string id);

    void StartEvent(string id, TimeSpan duration);

    /// <param name="eventType">What has happened in the game: "Win" or "Lose".</param>
    void HandleGameEvent(string eventType);

    void DebugFinishEvent(string id);
}
