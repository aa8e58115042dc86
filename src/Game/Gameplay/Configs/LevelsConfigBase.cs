using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>A configuration that lists levels.</summary>
public abstract class LevelsConfigBase<TData> : ConfigWithJson<TData> where TData : LevelsConfigData, new()
{
    public LevelsConfig.LevelData[] GetAllLevelData() => Config.Levels;
}

public record LevelsConfigData
{
    public LevelsConfig.LevelData[] Levels { get; init; } = [];
}
