using DataStorage;
using DynamicDebugMenu;
using Gameplay.Sequence;
using Gameplay.Sequence.EndElement;
using Services;
using UI;
using UI.Screens;

namespace Tools.Debug;

/// <summary>Brings the player to any level, as if they had won all those before it.</summary>
static class LevelJump
{
    static Meta Meta => Data.Meta;

    /// <summary>From a level straight into the other one; at home the map shows it, and Play begins it.</summary>
    public static void GoTo(int level, DDMMain menu)
    {
        ResetSaveLevelElement.ResetLevel();
        Meta.CurrentLevel.Value = level;
        SetupRoadMapData(level);
        SetPlaceInLists(level);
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

    /// <summary>The levels before it in its stage get a star each.</summary>
    public static void SetupRoadMapData(int level)
    {
        var map = Meta.RoadMapData;
        map.ResetLevelBlocksData();
        map.SetCurrentLevel(level);
        var stageStart = Data.Configs.RoadMap.GetLevelStart(level);
        for (var won = stageStart; won < level; won++)
        {
            map.SetCurrentLevelData(won, won - 1, 0, LevelSource.UsualLevels);
            map.TryUpdateCountStars(won, 1, out _);
        }
        // A gate that is behind the player must not open again.
        map.LastUnlockLevel.Value = stageStart > 1 ? Math.Max(level - 2, stageStart) : level - 2;
    }

    /// <summary>Behind the usual levels comes the golden pool, four times in other orders.</summary>
    static void SetPlaceInLists(int level)
    {
        var (pool, inPool) = (Meta.GoldLevelPool, Data.Configs.GoldenPoolLevels.LevelsAmount);
        pool.HigherPassedUsualLevelIndex.Value = level - 1;
        Meta.CurrentLevelIndex.Value = level - 1;
        var beyond = level - 1 - Data.Configs.Levels.LevelsAmount;
        foreach (var place in new[] { pool.CurrentIndexR0, pool.CurrentIndexR1, pool.CurrentIndexR2, pool.CurrentIndexR3 })
        {
            place.Value = Math.Clamp(beyond, 0, inPool);
            beyond -= inPool;
        }
    }

    /// <summary>Without a road map the board lies behind the home screen already.</summary>
    static void UpdateViewLevel()
    {
        RestartElement.ClearBoard();
        new LoadLevelGameSequence().Start();
    }

    static void RefreshHome()
    {
        if (ServiceLocator.UI.TryGet<HomeScreen>(ScreenNames.HomeScreen) is not { } home)
            return;
        home.Init();
        if (!Data.Configs.RoadMap.Enable)
            return;
        ServiceLocator.RoadMapService.DeInit();
        ServiceLocator.RoadMapService.Init(home.RoadMapParent, withAnimation: false);
    }
}
