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
    /// Returns the number of stars that unlock the stage after the one with this level. Without a configured price, it is one star
    /// for each level of the stage before.
    /// </summary>
    public int GetPrice(int levelNumber)
    {
        var stage = GetRoadMapStageData(levelNumber);
        return stage.PriceUnlock > 0 ? stage.PriceUnlock : stage.CountLevels;
    }

    /// <summary>Returns the number of the first level in the stage of this level.</summary>
    public int GetLevelStart(int levelNumber) => FindStage(levelNumber).FirstLevel;

    /// <summary>Finds a list of stages of which none repeats. The map would have no levels after the last one.</summary>
    public IEnumerable<string> FindFaults() =>
        Enable && GetCountCountLevels(int.MaxValue) == 0 ? [$"No stage repeats after the last one, as RepeatDataFrom is {Config.RepeatDataFrom}"] : [];

    (RoadMapStageData Stage, int FirstLevel) FindStage(int levelNumber)
    {
        ReadOnlySpan<RoadMapStageData> stages = Config.RoadMapStageData;
        if (stages.IsEmpty)
            return (DefaultData, FirstLevel: 0);
        var levelIndex = levelNumber - 1;
        var levelsInStages = CountLevels(stages);
        if (levelIndex >= levelsInStages)
        {
            // The level is in a round of repeated stages. For example, stages of 10, 20 and 15 levels end at level 45. If the last two
            // repeat, each round has 35 levels: 46 to 80, 81 to 115 and so on. Level 81 has the index 0 in its round.
            stages = stages[Math.Clamp(Config.RepeatDataFrom, 0, stages.Length)..];
            var levelsInRound = CountLevels(stages);
            if (levelsInRound == 0)
                return (DefaultData, FirstLevel: levelsInStages + 1);
            levelIndex = (levelIndex - levelsInStages) % levelsInRound;
        }
        var stageIndex = 0;
        while (levelIndex >= stages[stageIndex].CountLevels)
        {
            levelIndex -= stages[stageIndex].CountLevels;
            stageIndex++;
        }
        return (stages[stageIndex], FirstLevel: levelNumber - levelIndex);
    }

    static int CountLevels(ReadOnlySpan<RoadMapStageData> stages)
    {
        var count = 0;
        foreach (var stage in stages)
            count += stage.CountLevels;
        return count;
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
