namespace Gameplay.Configs;

/// <summary>The golden pool: levels for players who have passed all others.</summary>
public sealed class GoldenPoolLevelsConfig : LevelsConfigBase<GoldenLevelPoolConfigData>
{
    public int LevelsAmount => Config.Levels.Length;

    /// <summary>Returns the level at this index, starting over after the last one; null if the pool is empty.</summary>
    public (int Index, LevelsConfig.LevelData? Level) GetLevelDataByIndex(int levelIndex)
    {
        if (LevelsAmount == 0)
            return (0, null);
        var index = Math.Max(levelIndex, 0) % LevelsAmount;
        return (index, Config.Levels[index]);
    }
}

public sealed record GoldenLevelPoolConfigData : LevelsConfigData;
