using DataStorage;
using Gameplay.Configs;
using Kesh.Services;
using Services;

namespace UI.RoadMap;

/// <summary>
/// Manages the road map: the levels of the player's stage, which can be replayed, and the gate to the next stage. Knows which
/// level is chosen and what can be unlocked, even if no map is shown.
/// </summary>
public sealed partial class RoadMapService(RoadMapFactory roadMapFactory) : IService
{
    public const int MaxStarsInLevel = RoadMapData.MaxStars;

    static RoadMapConfig Config => Data.Configs.RoadMap;
    static RoadMapData Progress => Data.Meta.RoadMapData;
    static int ChosenLevel => Progress.ViewLevel;
    static int NewestLevel => Data.Meta.CurrentLevel.Value;

    /// <summary>A level of the stage that was unlocked last. The next gate is at the end of this stage.</summary>
    static int UnlockedLevel => Progress.LastUnlockLevel.Value;

    /// <summary>
    /// The level in progress, which can be a replay of an earlier one. If there is none, or if the map no longer shows it, this is the
    /// newest level.
    /// </summary>
    public int LevelToContinue
    {
        get
        {
            var level = Data.Meta.LevelInProgress.Value;
            return Config.Enable && level >= GetStartLevel(NewestLevel) && Progress.TryGetCurrentLevelData(level).Found ? level : NewestLevel;
        }
    }

    /// <summary>The number of stars that opens the next gate.</summary>
    public int GatePrice => Config.GetPrice(UnlockedLevel);

    /// <summary>The key of the text that says which stars open the next gate.</summary>
    public string StarsExplanation => IsBeyondGate ? "RoadMap.StarsForPassedGate" : "RoadMap.Stars";

    /// <summary>
    /// Whether the player has won all levels before the next gate. They can play the levels behind it even while it is closed.
    /// </summary>
    bool IsBeyondGate => NewestLevel >= GetStartLevel(UnlockedLevel) + GetCountLevels(UnlockedLevel);

    /// <summary>Returns whether the player has chosen a level that they have already won.</summary>
    public bool IsReplayLevel() => Config.Enable && NewestLevel != ChosenLevel;

    /// <summary>Returns whether the player has chosen a replay that they have paid for. It stays so until they win it.</summary>
    public bool IsReplayPaid() => IsReplayLevel() && Data.Meta.PaidReplays.Value.Contains(ChosenLevel);

    /// <summary>Returns whether the player has won all levels before the next gate, and has enough stars to open it.</summary>
    public bool CanUnlockNewStage()
    {
        if (!Config.Enable || !IsBeyondGate || Progress.StarsCount < GatePrice)
            return false;
        // A damaged save file may have lost the levels before the gate. The player must then play as many new ones.
        return Progress.CountCompletedLevels >= GetCountLevels(UnlockedLevel);
    }

    /// <summary>
    /// Asks the player to pay for replaying the chosen level, unless they have done so before. Returns whether it is paid for.
    /// </summary>
    public async Task<bool> CanStartReplayLevel()
    {
        if (IsReplayPaid())
            return true;
        var popup = await ServiceLocator.UI.Show<ReplayLevelPopup>(ScreenNames.ReplayLevelPopup);
        popup.UpdateView(ChosenLevel, Progress.GetCountStars(ChosenLevel));
        if (!await popup.OnCompleted())
            return false;
        MarkReplayAsPaid();
        return true;
    }

    /// <summary>Stores that the replay of the chosen level is paid for.</summary>
    public void MarkReplayAsPaid()
    {
        Data.Meta.PaidReplays.Value.Add(ChosenLevel);
        Data.Meta.PaidReplays.ForceSave();
    }

    /// <summary>Returns the first level of the player's stage and the first level of the next stage.</summary>
    public (int Start, int End) GetRoadMapLevelsRange()
    {
        var start = GetStartLevel(NewestLevel);
        return (start, start + GetCountLevels(NewestLevel));
    }

    /// <summary>Returns the level that is chosen on the road map.</summary>
    public int GetRoadMapCurrentLevel() => ChosenLevel;

    /// <summary>Returns the newest level that the player has reached.</summary>
    public int GetCurrentLevel() => NewestLevel;

    /// <inheritdoc cref="RoadMapConfig.GetLevelStart"/>
    public int GetStartLevel(int level) => Config.GetLevelStart(level);

    /// <inheritdoc cref="RoadMapConfig.GetCountCountLevels"/>
    public int GetCountLevels(int level) => Config.GetCountCountLevels(level);
}
