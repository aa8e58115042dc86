using Kesh.Services;

namespace LavaQuestEvent;

/// <summary>The lava quest that the player is on.</summary>
public interface ILavaEventsService : IService
{
    /// <summary>A run that is neither won nor lost.</summary>
    bool IsHasInProgressRun { get; }
}

/// <summary>There is no lava quest yet.</summary>
public sealed class LavaEventsService : ILavaEventsService
{
    public bool IsHasInProgressRun => false;
}
