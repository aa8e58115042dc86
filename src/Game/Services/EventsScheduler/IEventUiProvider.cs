using Engine.Interface;

namespace Services.EventsScheduler;

/// <summary>What an event adds to the screens on which a level ends.</summary>
public interface IEventUiProvider
{
    bool HasWinScreenProgress();
    UiComponent CreateWinScreenProgress();
    bool HasProgressToLose();
    UiComponent CreateLoseScreenPanel();
    UiComponent CreateLoseScreenIcon();
}

/// <summary>What an event may tell of itself beyond <see cref="PelkoEventScheduler.IEventService"/>.</summary>
public interface IEventServiceExtension
{
    bool HasEventProgress();
    bool HasPendingRewards();
    DateTime? GetCurrentEventEndTime();
}
