using Engine.Interface;

namespace Services.EventsScheduler;

/// <summary>Provides the elements that an event adds to the screens at the end of a level.</summary>
public interface IEventUiProvider
{
    bool HasWinScreenProgress();
    UiComponent CreateWinScreenProgress();
    bool HasProgressToLose();
    UiComponent CreateLoseScreenPanel();
    UiComponent CreateLoseScreenIcon();
}

/// <summary>Provides information about an event that <see cref="PelkoEventScheduler.IEventService"/> doesn't include.</summary>
public interface IEventServiceExtension
{
    bool HasEventProgress();
    bool HasPendingRewards();
    DateTime? GetCurrentEventEndTime();
}
