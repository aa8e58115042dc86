using Gameplay.Level;
using Kesh.Configs;
using Kesh.EngineExtensions;
using Themes;

namespace Gameplay.Configs;

/// <summary>The levels in the order in which they are played.</summary>
public sealed class LevelsConfig : LevelsConfigBase<LevelsConfig.Data>
{
    /// <summary>The index from which the levels repeat after the last one.</summary>
    public int RepeatLevelsFrom => Config.RepeatLevelsFrom;

    public int LevelsAmount => Config.Levels.Length;

    /// <summary>The number of levels that are tried one after the other if some can't be loaded.</summary>
    public int MaxAttemptsLoadLevel { get; set; } = 999;

    /// <summary>Returns the settings for games without a publisher's configuration.</summary>
    public Data GetLocalData() => LocalConfig;

    /// <summary>
    /// Returns the level at this index, repeating the list after its end. If the list is empty, the level has no name.
    /// </summary>
    public (int Index, LevelData Level) GetLevelDataByIndex(int levelIndex)
    {
        if (LevelsAmount == 0)
            return (0, new());
        var index = IndexUtils.GetLoopedIndex(Math.Max(levelIndex, 0), LevelsAmount, RepeatLevelsFrom);
        return (index, Config.Levels[index]);
    }

    public sealed record Data : LevelsConfigData
    {
        public int RepeatLevelsFrom { get; init; } = 1;
    }

    public sealed class LevelData
    {
        /// <summary>
        /// The limit by which the level can be lost. At the level's start, moves replace stars, which are the score in this game.
        /// </summary>
        public LoseConditionType LoseCondition { get; set; }

        /// <summary>The size of the limit: moves in addition to one for each arrow, seconds, or stars.</summary>
        public int Value { get; init; }

        public EDifficultyType Difficulty { get; init; }
        public LevelColorThemeType ColorStyle { get; init; }

        /// <summary>The label of the asset group that the level belongs to.</summary>
        [CatalogueTag]
        public string Label { get; init; } = "";

        [RefersTo("level")] public string LevelName { get; init; } = "";
    }
}
