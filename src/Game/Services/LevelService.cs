using DataStorage;
using Gameplay.Configs;

namespace Services;

/// <summary>Chooses the level that the player plays next.</summary>
public static class LevelService
{
    /// <summary>How a level is mirrored before it is played.</summary>
    public readonly record struct FlipInfo(bool FlipHorizontal, bool FlipVertical)
    {
        public bool HasAnyFlip => FlipHorizontal || FlipVertical;
    }

    /// <summary>Always the same object for a level, which its start may change.</summary>
    public static LevelsConfig.LevelData GetCurrentLevelData()
    {
        var levels = Data.Configs.Levels;
        var passed = Data.Meta.GoldLevelPool.HigherPassedUsualLevelIndex.Value;
        return levels.GetLevelDataByIndex(passed < levels.LevelsAmount ? passed : Data.Meta.CurrentLevelIndex.Value).Level;
    }
}
