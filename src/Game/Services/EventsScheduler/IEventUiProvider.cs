using Engine.Interface;

namespace Services.EventsScheduler;

/// <summary>
/// Provides the elements that an event adds to the screens at the end of a level. No event of the game has any yet.
/// </summary>
public interface IEventUiProvider
{
    bool HasWinScreenProgress();
    UiComponent CreateWinScreenProgress();
    bool HasProgressToLose();
    UiComponent CreateLoseScreenPanel();
    UiComponent CreateLoseScreenIcon();
}

/// <summary>
/// Provides information about an event that <see cref="PelkoEventScheduler.IEventService"/> doesn't include. No event of the
/// game does so yet.
/// </summary>
public interface IEventServiceExtension
{
    bool HasEventProgress();
    bool HasPendingRewards();
    DateTime? GetCurrentEventEndTime();
}
