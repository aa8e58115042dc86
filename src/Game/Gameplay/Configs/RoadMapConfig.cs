using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>
/// The road map, on which levels are grouped into stages. Stars unlock the next stage. After the last stage, some of them repeat
/// endlessly. Level numbers begin at 1.
/// </summary>
public sealed class RoadMapConfig : ConfigWithJson<RoadMapConfig.Data>
{
    /// <summary>Whether the game has a road map; false if no stage has a level.</summary>
    public bool Enable => Config.Enable && Array.Exists(Config.RoadMapStageData, static stage => stage.CountLevels > 0);

    /// <summary>
    /// The first level before which the home screen is shown if there is a road map. A higher
    /// <see cref="StartConfig.HomeScreenAvailableLevel"/> takes precedence.
    /// </summary>
    public int HomeScreenAvailableLevel => Config.HomeScreenAvailableLevel;

    /// <summary>How the player can pay for replaying a level, other than with gold.</summary>
    public ReplayLevelPriceType ReplayLevelPriceType => Config.ReplayLevelPriceType;

    /// <summary>The price of replaying a level, in gold.</summary>
    public int ReplayPrice => Config.ReplayPrice;

    /// <summary>The stage that is returned for levels beyond all stages.</summary>
    public RoadMapStageData DefaultData { get; init; }

    public RoadMapStageData GetRoadMapStageData(int levelNumber) => FindStage(levelNumber).Stage;

    /// <summary>Returns the number of levels in the stage of this level.</summary>
    public int GetCountCountLevels(int levelNumber) => GetRoadMapStageData(levelNumber).CountLevels;      // "Count" is doubled by mistake

    /// <summary>
    /// Returns the stars that unlock the stage after that of this level. The default is one for each level of the stage.
    /// </summary>
    public int GetPrice(int levelNumber)
    {
        var stage = GetRoadMapStageData(levelNumber);
        return stage.PriceUnlock > 0 ? stage.PriceUnlock : stage.CountLevels;
    }

    /// <summary>Returns the number of the first level in the stage of this level.</summary>
    public int GetLevelStart(int levelNumber) => FindStage(levelNumber).FirstLevel;

    (RoadMapStageData Stage, int FirstLevel) FindStage(int levelNumber)
    {
        var stages = Config.RoadMapStageData.AsSpan();
        // The first level is 0 if there is no stage.
        if (stages.IsEmpty)
            return (DefaultData, 0);
        if (FindStage(stages, levelNumber, firstLevel: 1, out var afterLast) is { } stage)
            return stage;

        // The level is beyond the last stage, where the repeated stages are played in rounds.
        var repeated = stages[Math.Clamp(Config.RepeatDataFrom, 0, stages.Length)..];
        var levelsInRound = 0;
        foreach (var (countLevels, _) in repeated)
            levelsInRound += countLevels;
        if (levelsInRound <= 0)
            return (DefaultData, afterLast);
        var firstLevelOfRound = levelNumber - (levelNumber - afterLast) % levelsInRound;
        return FindStage(repeated, levelNumber, firstLevelOfRound, out _) ?? (DefaultData, afterLast);
    }

    /// <param name="stageStart">The first level of the stage that was found, or else the first level after all stages.</param>
    static (RoadMapStageData Stage, int FirstLevel)? FindStage(
        ReadOnlySpan<RoadMapStageData> stages, int levelNumber, int firstLevel, out int stageStart)
    {
        stageStart = firstLevel;
        foreach (var stage in stages)
        {
            if (levelNumber - stageStart < stage.CountLevels)
                return (stage, stageStart);
            stageStart += stage.CountLevels;
        }
        return null;
    }

    public sealed record Data
    {
        public bool Enable { get; init; } = true;
        public int HomeScreenAvailableLevel { get; init; } = 5;

        /// <summary>The index of the first stage that repeats after the last one.</summary>
        public int RepeatDataFrom { get; init; } = 1;

        public RoadMapStageData[] RoadMapStageData { get; init; } = [];
        public ReplayLevelPriceType ReplayLevelPriceType { get; init; }
        [Limits(0)] public int ReplayPrice { get; init; } = 300;
    }
}

/// <summary>A stage of the road map, and the stars that unlock the one after it.</summary>
public readonly record struct RoadMapStageData([property: Limits(0, RoadMapStageData.MaxLevels)] int CountLevels, [property: Limits(0)] int PriceUnlock)
{
    /// <summary>The highest number of levels in a stage: the map shows all of them at once.</summary>
    const int MaxLevels = 200;
}

public enum ReplayLevelPriceType { Heart, Ads }
