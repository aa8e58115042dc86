using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Kesh.Services;

namespace UI.RoadMap;

/// <summary>
/// The road map: the levels of the player's stage, any of which he may play again. The map itself isn't drawn yet.
/// </summary>
public sealed class RoadMapService : IService
{
    static RoadMapConfig Config => Data.Configs.RoadMap;
    static RoadMapData Progress => Data.Meta.RoadMapData;

    public void Init() { }

    /// <summary>Takes the map off the home screen.</summary>
    public void DeInit() { }

    /// <summary>Builds the map on the home screen.</summary>
    public void Init(RectTransform parent, bool withAnimation) { }

    /// <summary>The player has chosen a level that he has won before.</summary>
    public bool IsReplayLevel() => Config.Enable && GetCurrentLevel() != GetRoadMapCurrentLevel();

    /// <summary>Lets the player pay for playing an old level again. As long as there is no map, he can't choose one.</summary>
    public Task<bool> CanStartReplayLevel() => Task.FromResult(false);

    /// <summary>The stage that was opened last is played through, and its stars pay for the next.</summary>
    public bool CanUnlockNewStage()
    {
        var unlockedAt = Progress.LastUnlockLevel.Value;
        var levels = GetCountLevels(unlockedAt);
        return Config.Enable
            && Progress.CountCompletedLevels >= levels
            && GetCurrentLevel() >= GetStartLevel(unlockedAt) + levels
            && Progress.StarsCount >= Config.GetPrice(unlockedAt);
    }

    /// <summary>The first level of the player's stage, and that of the next.</summary>
    public (int Start, int End) GetRoadMapLevelsRange()
    {
        var start = GetStartLevel(GetCurrentLevel());
        return (start, start + GetCountLevels(GetCurrentLevel()));
    }

    /// <summary>The level that the player has chosen.</summary>
    public int GetRoadMapCurrentLevel() => Progress.ViewLevel;

    /// <summary>The newest level.</summary>
    public int GetCurrentLevel() => Data.Meta.CurrentLevel.Value;

    public int GetStartLevel(int level) => Config.GetLevelStart(level);
    public int GetCountLevels(int level) => Config.GetCountCountLevels(level);
}
