namespace PelkoEventScheduler;

/// <summary>
/// A feature that has timed events. It tells of the end of each event that it was asked to start, whatever came of it: from
/// then on count the pauses until the next one.
/// </summary>
public interface IEventService
{
    /// <summary>The id of an event that is over.</summary>
    event Action<string>? OnEventFinished;

    /// <summary>The feature takes part: else none of its events starts, and it hears nothing of the game.</summary>
    bool IsEnabled();

    /// <summary>One of its events is on, so that no other starts.</summary>
    bool HasEventRunning();

    bool IsEventActive(string id);

    void StartEvent(string id, TimeSpan duration);

    /// <param name="eventType">What has happened in the game: "Win" or "Lose".</param>
    void HandleGameEvent(string eventType);

    void DebugFinishEvent(string id);
}
