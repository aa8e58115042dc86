using DataStorage;
using Gameplay.Configs;
using Kesh.Services;
using Services;

namespace UI.RoadMap;

/// <summary>
/// The road map: the levels of the player's stage, any of which they may play again, and the gate to the next stage. It knows what
/// is chosen and what may be opened, whether the map is shown or not.
/// </summary>
public sealed partial class RoadMapService(RoadMapFactory roadMapFactory) : IService
{
    public const int MaxStarsInLevel = RoadMapData.MostStars;

    static RoadMapConfig Config => Data.Configs.RoadMap;
    static RoadMapData Progress => Data.Meta.RoadMapData;

    /// <summary>What the gate that the player pays for costs, in stars. It stands at the end of the stage that was opened last.</summary>
    public int GatePrice => Config.GetPrice(Progress.LastUnlockLevel.Value);

    /// <summary>Whether the player has won all levels before that gate. Without its stars they may be levels beyond it.</summary>
    bool IsBeyondGate => Progress.LastUnlockLevel.Value is var openedAt && GetCurrentLevel() >= GetStartLevel(openedAt) + GetCountLevels(openedAt);

    /// <summary>The player has chosen a level that they have won before.</summary>
    public bool IsReplayLevel() => Config.Enable && GetCurrentLevel() != GetRoadMapCurrentLevel();

    /// <summary>The stage that was opened last is played through, and its stars pay for the next.</summary>
    public bool CanUnlockNewStage() =>
        Config.Enable
        && Progress.CountCompletedLevels >= GetCountLevels(Progress.LastUnlockLevel.Value)
        && IsBeyondGate
        && Progress.StarsCount >= GatePrice;

    /// <summary>Asks the player to pay for the chosen level, which they have won before; true when they have.</summary>
    public async Task<bool> CanStartReplayLevel()
    {
        if (GetRoadMapCurrentLevel() == Data.Meta.LevelInProgress.Value)
            return true;
        var popup = await ServiceLocator.UI.Show<ReplayLevelPopup>(ScreenNames.ReplayLevelPopup);
        popup.UpdateView(GetRoadMapCurrentLevel(), Progress.GetCountStars(GetRoadMapCurrentLevel()));
        return await popup.OnCompleted();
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
