using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>Counts a revive for the level's analytics.</summary>
public sealed class ReviveLevelAnalyticsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => ServiceLocator.LevelAnalytics.IncreaseRevive();
}

/// <summary>Counts a revive in the player's progress. The count is reset when they win or restart the level.</summary>
public sealed class ReviveDataElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => Data.Meta.CurrentLevelRevives.Value++;
}
