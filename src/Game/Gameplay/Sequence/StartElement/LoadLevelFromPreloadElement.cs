using System.Diagnostics.CodeAnalysis;
using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.Sequence.EndElement;
using Infrastructure.JsonLevel;
using Kesh.Infrastructure.Loading;
using Kesh.Infrastructure.Sequence;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Services;
using UI;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Loads the player's level onto the board, as they left it or from its beginning. Levels that can't be loaded are skipped.
/// </summary>
public sealed class LoadLevelFromPreloadElement : LastingElement, IVitalElement
{
    /// <summary>The camera's zoom that shows the whole board, as a share of the farthest zoom.</summary>
    const float WholeBoardZoom = 1;

    static Meta Meta => Data.Meta;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        LevelService.TryToMigrateToGoldenPoolFlow();
        var hasChosenOther = Meta.HasOtherSavedLevel;
        var level = await LoadValidLevelAsync(Data.Configs.Levels.MaxAttemptsLoadLevel);
        var theme = ColorsConfig.Instance.GetLevelColorTheme(LevelService.GetCurrentLevelData().ColorStyle, SaveUtility.DarkTheme);
        // If a replay can't be loaded, the newest level takes its place. Either can be the saved level, which isn't lost by that.
        if (Meta.IsSavedLevelLost || hasChosenOther && Meta.HasOtherSavedLevel)
            await LoseSavedLevel();
        var board = ServiceLocator.BrannockGameLevel;
        board.Get<JsonGameLevelParser>()!.SetLevelDto(RestoreSavedLevel(level) ?? level, theme);
        await board.Init();
        ServiceLocator.RiruvuLevelController.Initialize();
        ServiceLocator.LevelFeatureController.Initialize();
        var cameraMove = UIUtility.CanShowHomeScreen()
            ? board.MoveCameraTo(Data.Configs.Animations.Camera.CameraPositionInMenu)
            : board.MoveCameraToCenterLevel(WholeBoardZoom);
        cameraMove.Forget();
    }

    /// <summary>Returns the player's level, or the next one that can be loaded.</summary>
    /// <exception cref="InvalidOperationException">
    /// No level could be loaded. The player's positions in the lists of levels are restored.
    /// </exception>
    static async Task<LevelDto> LoadValidLevelAsync(int maxAttempts)
    {
        ReleaseLevel();
        var positions = GetPositionsInLevelLists();
        var oldValues = Array.ConvertAll(positions, static position => position.Value);
        var pool = Meta.GoldLevelPool;
        var (missing, late) = (pool.MissingLevels.ToList(), pool.LateLevels.ToList());
        for (var attempt = 0; attempt < maxAttempts; attempt++)
        {
            if (await TryLoadLevel() is { } level)
                return level;
            SkipLevel();
        }
        foreach (var (position, oldValue) in positions.Zip(oldValues))
            position.Value = oldValue;
        (pool.MissingLevels.Value, pool.LateLevels.Value) = (missing, late);
        throw new InvalidOperationException($"Failed to load valid level after {maxAttempts} attempts.");
    }

    /// <summary>
    /// Returns the player's positions in the two lists of levels: the usual levels, and the golden pool that follows them. The golden
    /// pool is played four times, with a position for each.
    /// </summary>
    static PlayerPrefsInt[] GetPositionsInLevelLists()
    {
        var pool = Meta.GoldLevelPool;
        return [Meta.CurrentLevelIndex, pool.HigherPassedUsualLevelIndex, .. Enumerable.Range(0, 4).Select(pool.GetCurrentLevelIndexForRotation)];
    }

    static async Task<LevelDto?> TryLoadLevel()
    {
        try
        {
            var (index, data) = LevelService.GetCurrentLevelData(out var source, out var poolOrder);
            var gameplay = Data.Gameplay;
            gameplay.CurrentDifficulty = data.Difficulty;
            gameplay.CurrentLoseCondition = data.LoseCondition;
            gameplay.LevelSource = source;
            gameplay.PoolOrder = poolOrder;
            gameplay.PoolID = data.LevelName;
            if (!LevelService.IsLevelExists(data) || !LevelService.IsAbleToRotateIfNeeded(data, source, out var flipInfo))
                return null;
            var asset = await (Data.Preloads.CurrentLevel = LevelService.PreloadLevel(data.LevelName));
            var level = LevelFile.Read(data.LevelName, asset.Get<JsonGameLevelData>()?.jsonString ?? "");
            if (flipInfo.HasAnyFlip)
                SaveUtility.FlipLevelDto(level, flipInfo);
            InitStartMoves(data, level.Revedo!.Count);
            var roadMap = Meta.RoadMapData;
            // Makers may have added levels since the player first started the newest one, so that another one takes its place.
            if (roadMap.ViewLevel == Meta.CurrentLevel.Value)
                roadMap.Forget(roadMap.ViewLevel);
            roadMap.SetCurrentLevelData(roadMap.ViewLevel, index, poolOrder, source);
            return level;
        }
        catch (Exception error)
        {
            Log.Error(error, nameof(LoadLevelFromPreloadElement));
            return null;
        }
        finally
        {
            ReleaseLevel();
        }
    }

    static void ReleaseLevel()
    {
        if (Data.Preloads.CurrentLevel is { IsValid: true } handle)
            LevelService.ReleaseLevel(handle);
    }

    /// <summary>
    /// Skips a level that can't be loaded. If the player has chosen it on the road map, their newest level takes its place.
    /// </summary>
    static void SkipLevel()
    {
        if (ServiceLocator.RoadMapService.IsReplayLevel())
            Meta.RoadMapData.SetCurrentLevel(Meta.CurrentLevel.Value);
        else
            LevelService.IncrementLevelIndex();
    }

    /// <summary>Stores the limit of the level. A limited number of moves includes one for each arrow.</summary>
    static void InitStartMoves(LevelsConfig.LevelData levelData, int riruvuCount) =>
        Data.Gameplay.MovesAtStart = levelData.LoseCondition == LoseConditionType.Steps ? riruvuCount + levelData.Value : levelData.Value;

    /// <summary>
    /// Counts the saved level as lost. That costs the win streak and a heart. If it ends the player's lava quest, they see that before
    /// the next board is loaded.
    /// </summary>
    static async Task LoseSavedLevel()
    {
        if (ServiceLocator.Hearts.IsHeartAtStake())
            ServiceLocator.Hearts.SpendHeart();
        SpendHeartElement.EndWinStreak();
        Meta.ProfileStatistics.LosesTotal.Value++;
        var endsQuest = ServiceLocator.LavaEvents.IsRunAtStake;
        ResetSaveLevelElement.ResetLevel();
        if (!endsQuest)
            return;
        ServiceLocator.EventSchedule.DispatchGameEvent(GameplayController.LOSE_LEVEL_EVENT_KEY);
        // Without a road map, the first level is loaded while the loading screen still covers the window.
        App.Current.World.Find<SceneLoader>()?.Close();
        var quest = ServiceLocator.LavaEventUI;
        quest.TryShowProgressAsync();
        await Wait.While(() => quest.IsShowProgress);
    }

    /// <summary>
    /// Returns the saved level in progress. If the board of this level has changed since it was saved, it returns null, and the
    /// level starts again at no cost.
    /// </summary>
    static LevelDto? RestoreSavedLevel(LevelDto level)
    {
        if (Meta.HasSavedLevel && !DifferentLevels(level, out var saved))
            return saved;
        // A level that was left before the first move has no saved board, but a remaining value, which must not be used for this
        // level. It stays in progress, so that it needs no heart to continue.
        var levelInProgress = Meta.LevelInProgress.Value;
        ResetSaveLevelElement.ResetLevel();
        Meta.LevelInProgress.Value = levelInProgress;
        return null;
    }

    /// <summary>Reads the saved level. Returns true if it is damaged or has other arrows than the current one.</summary>
    static bool DifferentLevels(LevelDto currentLevelData, [NotNullWhen(false)] out LevelDto? savedLevelDto)
    {
        savedLevelDto = ReadSavedLevel();
        return savedLevelDto == null
            || savedLevelDto.Revedo!.Count != currentLevelData.Revedo!.Count
            || !CellsOf(savedLevelDto).SequenceEqual(CellsOf(currentLevelData));
    }

    static LevelDto? ReadSavedLevel()
    {
        try
        {
            return LevelFile.Read("in progress", Meta.SavedLevel.Value);
        }
        catch (InvalidDataException error)
        {
            Log.Error(error, nameof(LoadLevelFromPreloadElement));
            return null;
        }
    }

    /// <summary>
    /// Returns the cells of all arrows, relative to the lower left corner of their bounds, as a saved board is cropped to its
    /// content.
    /// </summary>
    static IEnumerable<Cell> CellsOf(LevelDto level)
    {
        Cell[] tiles = [.. level.Revedo!.SelectMany(arrow => arrow.GetTiles(level.XSize))];
        var corner = new Cell(tiles.Min(static tile => tile.X), tiles.Min(static tile => tile.Y));
        return tiles.Select(tile => tile - corner);
    }
}
