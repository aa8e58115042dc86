using Gameplay.Level;
using Kesh.Configs;
using Kesh.EngineExtensions;
using Themes;

namespace Gameplay.Configs;

/// <summary>The levels in the order in which they are played.</summary>
public sealed class LevelsConfig : LevelsConfigBase<LevelsConfig.Data>
{
    /// <summary>The index at which the list goes on once the player has passed its end.</summary>
    public int RepeatLevelsFrom => Config.RepeatLevelsFrom;

    public int LevelsAmount => Config.Levels.Length;

    /// <summary>How many levels the start of one tries, one after the other, before it gives up.</summary>
    public int MaxAttemptsLoadLevel { get; set; } = 999;

    public LevelData[] GetAllLevelData() => Config.Levels;

    public Data GetLocalData() => LocalConfig;

    /// <summary>A level without a name when there are none at all.</summary>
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
        /// <summary>The start of a level may change it.</summary>
        public LoseConditionType LoseCondition { get; set; }

        /// <summary>Moves beyond one for each arrow, or seconds.</summary>
        public int Value { get; init; }

        public EDifficultyType Difficulty { get; init; }
        public LevelColorThemeType ColorStyle { get; init; }

        /// <summary>The catalogue's label of the group that the level belongs to.</summary>
        [CatalogueTag]
        public string Label { get; init; } = "";

        [Names("level")] public string LevelName { get; init; } = "";
    }
}
