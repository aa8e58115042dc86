using Kesh.Services;

namespace PelkoEventScheduler;

/// <summary>Starts the game's events when their time has come, and tells them how the player fares. There are none yet.</summary>
public sealed class EventScheduleService : IService
{
    /// <param name="eventType">What has happened in the game: "Win" or "Lose".</param>
    public void DispatchGameEvent(string eventType) { }
}
