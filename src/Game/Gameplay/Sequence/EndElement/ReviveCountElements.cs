using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>Counts a revive for the report on the level.</summary>
public sealed class ReviveLevelAnalyticsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => ServiceLocator.LevelAnalytics.IncreaseRevive();
}

/// <summary>Counts a revive in the player's progress, until they win the level or begin it anew.</summary>
public sealed class ReviveDataElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => Data.Meta.CurrentLevelRevives.Value++;
}
