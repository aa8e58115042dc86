using DataStorage;
using DynamicDebugMenu;
using Gameplay.Sequence;
using Gameplay.Sequence.EndElement;
using Services;
using UI;
using UI.Screens;

namespace Tools.Debug;

/// <summary>Takes the player to any level, as if all levels before it had been won.</summary>
static class LevelJump
{
    /// <summary>The number of levels since the last gate of the road map opened, as recorded by a jump.</summary>
    const int LevelsSinceGate = 2;

    static Meta Meta => Data.Meta;

    /// <summary>
    /// Makes this the current level. If a level is being played, the new one starts at once; at home, it is shown on the map.
    /// </summary>
    public static void GoTo(int level, DDMMain menu)
    {
        ResetSaveLevelElement.ResetLevel();
        Meta.CurrentLevel.Value = level;
        SetupRoadMapData(level);
        SetListPositions(level);
        if (Whereabouts.IsPlaying)
        {
            Meta.ForceSkipHomeScreen = true;
            menu.CloseMenuAndRestart();
            return;
        }
        if (!Data.Configs.RoadMap.Enable)
            UpdateViewLevel();
        RefreshHome();
        menu.CloseMenu();
    }

    /// <summary>Gives one star to each earlier level of the same stage.</summary>
    public static void SetupRoadMapData(int level)
    {
        var map = Meta.RoadMapData;
        map.ResetLevelBlocksData();
        // The map would otherwise animate the last win, whose stars are gone.
        Data.Gameplay.LevelCompleteData = default;
        map.SetCurrentLevel(level);
        var stageStart = Data.Configs.RoadMap.GetLevelStart(level);
        for (var won = stageStart; won < level; won++)
        {
            map.SetCurrentLevelData(won, loopedIndex: won - 1, poolOrder: 0, LevelSource.UsualLevels);
            map.TryUpdateCountStars(won, countStars: 1, out _);
        }

        // The map only checks in which stage this level is. If it were in the stage before, the gate between them would
        // still be closed.
        var gateOpenedAt = level - LevelsSinceGate;
        if (stageStart > 1)
            gateOpenedAt = Math.Max(gateOpenedAt, stageStart);
        map.LastUnlockLevel.Value = gateOpenedAt;
    }

    /// <summary>
    /// Sets the positions in the lists of levels: the usual levels come first, then four rotations of the golden pool.
    /// </summary>
    static void SetListPositions(int level)
    {
        var (pool, poolSize) = (Meta.GoldLevelPool, Data.Configs.GoldenPoolLevels.LevelsAmount);
        pool.HigherPassedUsualLevelIndex.Value = level - 1;
        Meta.CurrentLevelIndex.Value = level - 1;
        (pool.MissingLevels.Value, pool.LateLevels.Value) = ([], []);
        var beyond = level - 1 - Data.Configs.Levels.LevelsAmount;
        foreach (var position in new[] { pool.CurrentIndexR0, pool.CurrentIndexR1, pool.CurrentIndexR2, pool.CurrentIndexR3 })
        {
            position.Value = Math.Clamp(beyond, 0, poolSize);
            beyond -= poolSize;
        }
    }

    /// <summary>Loads the level's board, which is visible behind the home screen if there is no road map.</summary>
    static void UpdateViewLevel()
    {
        RestartElement.ClearBoard();
        new LoadLevelGameSequence().Start();
    }

    /// <summary>Shows the current level and configuration at home, if the player is there.</summary>
    public static void RefreshHome()
    {
        if (ServiceLocator.UI.TryGet<HomeScreen>(ScreenNames.HomeScreen) is not { } home)
            return;
        home.Init();
        ServiceLocator.RoadMapService.DeInit();
        if (Data.Configs.RoadMap.Enable)
            ServiceLocator.RoadMapService.Init(home.RoadMapParent, withAnimation: false);
        // When it is enabled again, the counter shows the gate's new price.
        home.StarsCounter.Active = false;
        home.StarsCounter.Active = Data.Configs.RoadMap.Enable;
    }
}
