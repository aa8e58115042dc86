using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>
/// The road map: levels in stages, the next of which opens for stars. After the last stage some of them come again, over
/// and over. Levels are counted from 1.
/// </summary>
public sealed class RoadMapConfig : ConfigWithJson<RoadMapConfig.Data>
{
    /// <summary>A map without a single level is none.</summary>
    public bool Enable => Config.Enable && Array.Exists(Config.RoadMapStageData, static stage => stage.CountLevels > 0);

    public int HomeScreenAvailableLevel => Config.HomeScreenAvailableLevel;

    /// <summary>How a level can be replayed other than for gold.</summary>
    public ReplayLevelPriceType ReplayLevelPriceType => Config.ReplayLevelPriceType;

    /// <summary>In gold.</summary>
    public int ReplayPrice => Config.ReplayPrice;

    /// <summary>The stage of all levels that belong to none.</summary>
    public RoadMapStageData DefaultData { get; init; }

    public RoadMapStageData GetRoadMapStageData(int levelNumber) => FindStage(levelNumber).Stage;

    /// <summary>How many levels the stage has that this one belongs to.</summary>
    public int GetCountCountLevels(int levelNumber) => GetRoadMapStageData(levelNumber).CountLevels;

    /// <summary>The stars that open the stage after the one of this level; one for each level if it has no price.</summary>
    public int GetPrice(int levelNumber)
    {
        var stage = GetRoadMapStageData(levelNumber);
        return stage.PriceUnlock > 0 ? stage.PriceUnlock : stage.CountLevels;
    }

    /// <summary>The first level of the stage that this one belongs to.</summary>
    public int GetLevelStart(int levelNumber) => FindStage(levelNumber).FirstLevel;

    (RoadMapStageData Stage, int FirstLevel) FindStage(int levelNumber)
    {
        var stages = Config.RoadMapStageData.AsSpan();
        if (stages.IsEmpty)
            return (DefaultData, 0);
        if (FindStage(stages, levelNumber, firstLevel: 1, out var afterLast) is { } stage)
            return stage;

        var repeated = stages[Math.Clamp(Config.RepeatDataFrom, 0, stages.Length)..];
        var levelsInRepeated = 0;
        foreach (var (countLevels, _) in repeated)
            levelsInRepeated += countLevels;
        if (levelsInRepeated <= 0)
            return (DefaultData, afterLast);
        var firstOfThisRound = levelNumber - (levelNumber - afterLast) % levelsInRepeated;
        return FindStage(repeated, levelNumber, firstOfThisRound, out _) ?? (DefaultData, afterLast);
    }

    static (RoadMapStageData Stage, int FirstLevel)? FindStage(
        ReadOnlySpan<RoadMapStageData> stages, int levelNumber, int firstLevel, out int afterLast)
    {
        afterLast = firstLevel;
        foreach (var stage in stages)
        {
            if (levelNumber - afterLast < stage.CountLevels)
                return (stage, afterLast);
            afterLast += stage.CountLevels;
        }
        return null;
    }

    public sealed record Data
    {
        public bool Enable { get; init; } = true;
        public int HomeScreenAvailableLevel { get; init; } = 5;

        /// <summary>The index of the first stage that comes again after the last one.</summary>
        public int RepeatDataFrom { get; init; } = 1;

        public RoadMapStageData[] RoadMapStageData { get; init; } = [];
        public ReplayLevelPriceType ReplayLevelPriceType { get; init; }
        [Limits(0)] public int ReplayPrice { get; init; } = 300;
    }
}

/// <summary>A stage, and the stars that open the one after it.</summary>
public readonly record struct RoadMapStageData([property: Limits(0, RoadMapStageData.MostLevels)] int CountLevels, [property: Limits(0)] int PriceUnlock)
{
    /// <summary>All levels of a stage are on the map at once.</summary>
    const int MostLevels = 200;
}

public enum ReplayLevelPriceType { Heart, Ads }
