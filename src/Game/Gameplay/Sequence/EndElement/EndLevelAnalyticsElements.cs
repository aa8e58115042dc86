using DataStorage;
using Kesh.Infrastructure.Core;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>
/// Reports a win. For a replayed level, the report has the stars of the earlier win, so it must run before they are overwritten.
/// </summary>
public sealed class CompletedLevelAnalyticsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var roadMap = Data.Meta.RoadMapData;
        if (ServiceLocator.RoadMapService.IsReplayLevel())
            ServiceLocator.LevelAnalytics.LogLevelExtraCompleted(roadMap.GetCountStars(roadMap.ViewLevel));
        else
            ServiceLocator.LevelAnalytics.LogLevelCompleted();
    }
}

/// <summary>Reports a level that has ended without a win, and why.</summary>
public sealed class FailedLevelAnalyticsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var reason = (LoseReason)context[GameSequenceTags.LoseReason]!;
        if (ServiceLocator.RoadMapService.IsReplayLevel())
            ServiceLocator.LevelAnalytics.LogLevelExtraFailed(reason);
        else
            ServiceLocator.LevelAnalytics.LogLevelFailed(reason);
    }
}

/// <summary>Stops recording a level that the player leaves and can still continue.</summary>
public sealed class LeaveLevelAnalyticsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => ServiceLocator.LevelAnalytics.LeaveLevel();
}

/// <summary>
/// A placeholder for a report of any end of a level. Does nothing, as <see cref="CompletedLevelAnalyticsElement"/> and
/// <see cref="FailedLevelAnalyticsElement"/> report all of them.
/// </summary>
public sealed class EndLevelAnalyticsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
