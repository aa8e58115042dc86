using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Reports that a level begins. A replay is reported as an extra level, with the stars of the earlier win.</summary>
public sealed class StartLevelAnalyticsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        var roadMap = Data.Meta.RoadMapData;
        if (ServiceLocator.RoadMapService.IsReplayLevel())
            ServiceLocator.LevelAnalytics.LogLevelExtraStarted(roadMap.GetCountStars(roadMap.ViewLevel));
        else
            ServiceLocator.LevelAnalytics.LogLevelStarted();
    }
}
