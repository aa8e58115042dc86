using System.Diagnostics.CodeAnalysis;
using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.Sequence.EndElement;
using Infrastructure.JsonLevel;
using Kesh.Infrastructure.Sequence;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Services;
using UI;

namespace Gameplay.Sequence.StartElement;

/// <summary>Puts the player's level on the board: as they have left it, or from its beginning. Levels that can't be played are passed over.</summary>
public sealed class LoadLevelFromPreloadElement : LastingElement, IVitalElement
{
    static Meta Meta => Data.Meta;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        LevelService.TryToMigrateToGoldenPoolFlow();
        var theme = ColorsConfig.Instance.GetLevelColorTheme(LevelService.GetCurrentLevelData().ColorStyle, SaveUtility.DarkTheme);
        var level = await LoadValidLevelAsync(Data.Configs.Levels.MaxAttemptsLoadLevel);
        if (Meta.HasSavedLevel && (CanRestartLevel() || Meta.HasOtherSavedLevel))
            await LoseSavedLevel();
        var board = ServiceLocator.BrannockGameLevel;
        board.Get<JsonGameLevelParser>()!.SetLevelDto(TakeUpSavedLevel(level) ?? level, theme);
        Meta.LevelInProgress.Value = Meta.RoadMapData.ViewLevel;
        Meta.LoseCondition.Value = (int)Data.Gameplay.CurrentLoseCondition;
        await board.Init();
        ServiceLocator.RiruvuLevelController.Initialize();
        ServiceLocator.LevelFeatureController.Initialize();
        var cameraMove = UIUtility.CanShowHomeScreen()
            ? board.MoveCameraTo(Data.Configs.Animations.Camera.CameraPositionInMenu)
            : board.MoveCameraToCenterLevel(1);
        cameraMove.Forget();
    }

    /// <exception cref="InvalidOperationException">None could be played. The player's place in the lists is as it was.</exception>
    static async Task<LevelDto> LoadValidLevelAsync(int maxAttempts)
    {
        ReleaseLevel();
        var pool = Meta.GoldLevelPool;
        PlayerPrefsInt[] places =
        [
            Meta.CurrentLevelIndex, pool.HigherPassedUsualLevelIndex, pool.CurrentIndexR0, pool.CurrentIndexR1, pool.CurrentIndexR2, pool.CurrentIndexR3,
        ];
        var before = Array.ConvertAll(places, static place => place.Value);
        for (var attempt = 0; attempt < maxAttempts; attempt++)
        {
            if (await TryLoadLevel() is { } level)
                return level;
            PassOver();
        }
        foreach (var (place, value) in places.Zip(before))
            place.Value = value;
        throw new InvalidOperationException($"Failed to load valid level after {maxAttempts} attempts.");
    }

    static async Task<LevelDto?> TryLoadLevel()
    {
        try
        {
            var (index, data) = LevelService.GetCurrentLevelData(out var source, out var poolOrder);
            var play = Data.Gameplay;
            (play.CurrentDifficulty, play.CurrentLoseCondition) = (data.Difficulty, data.LoseCondition);
            (play.LevelSource, play.PoolOrder, play.PoolID) = (source, poolOrder, data.LevelName);
            if (!LevelService.IsLevelExists(data) || !LevelService.IsAbleToRotateIfNeeded(data, source, out var flipInfo))
                return null;
            var asset = await (Data.Preloads.CurrentLevel = LevelService.PreloadLevel(data.LevelName));
            var level = LevelFile.Read(data.LevelName, asset.Get<JsonGameLevelData>()?.jsonString ?? "");
            if (flipInfo.HasAnyFlip)
                SaveUtility.FlipLevelDto(level, flipInfo);
            InitStartMoves(data, level.Revedo!.Count);
            Meta.RoadMapData.SetCurrentLevelData(Meta.RoadMapData.ViewLevel, index, poolOrder, source);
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

    /// <summary>A player who has chosen the level on the road map plays their newest one instead.</summary>
    static void PassOver()
    {
        if (ServiceLocator.RoadMapService.IsReplayLevel())
            Meta.RoadMapData.SetCurrentLevel(Meta.CurrentLevel.Value);
        else
            LevelService.IncrementLevelIndex();
    }

    static void InitStartMoves(LevelsConfig.LevelData levelData, int riruvuCount) =>
        Data.Gameplay.MovesAtStart = levelData.LoseCondition == LoseConditionType.Steps ? riruvuCount + levelData.Value : levelData.Value;

    /// <summary>Costs what any loss does. The player hears of the end of their quest before the next board.</summary>
    static async Task LoseSavedLevel()
    {
        if (ServiceLocator.Hearts.EnableHearts())
            ServiceLocator.Hearts.SpendHeart();
        SpendHeartElement.EndWinStreak();
        Meta.ProfileStatistics.LosesTotal.Value++;
        ResetSaveLevelElement.ResetLevel();
        if (!ServiceLocator.LavaEvents.IsHasInProgressRun)
            return;
        ServiceLocator.EventSchedule.DispatchGameEvent(GameplayController.LOSE_LEVEL_EVENT_KEY);
        var quest = ServiceLocator.LavaEventUI;
        quest.TryShowProgressAsync();
        await Wait.While(() => quest.IsShowProgress);
    }

    /// <summary>The level in progress. If the game has got another board for it since, it begins anew and costs nothing.</summary>
    static LevelDto? TakeUpSavedLevel(LevelDto level)
    {
        if (Meta.HasSavedLevel && !DifferentLevels(level, out var saved))
            return saved;
        // A player who left a level before they did anything there has no board of it, but its moves or seconds, which are not for this one.
        ResetSaveLevelElement.ResetLevel();
        return null;
    }

    /// <summary>The level in progress has nothing left: the game was closed when the player was asked whether to go on.</summary>
    static bool CanRestartLevel() => Meta.RemainingLevelValue.Value <= 0;

    static bool DifferentLevels(LevelDto currentLevelData, [NotNullWhen(false)] out LevelDto? savedLevelDto)
    {
        savedLevelDto = ReadSavedLevel();
        return savedLevelDto == null
            || savedLevelDto.Revedo!.Count != currentLevelData.Revedo!.Count
            || !PlacesOf(savedLevelDto).SequenceEqual(PlacesOf(currentLevelData));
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

    /// <summary>The cells of all arrows, from the lower left of them: a saved board is cut to what lies on it.</summary>
    static IEnumerable<Cell> PlacesOf(LevelDto level)
    {
        Cell[] tiles = [.. level.Revedo!.SelectMany(arrow => arrow.GetTiles(level.XSize))];
        var corner = new Cell(tiles.Min(static tile => tile.X), tiles.Min(static tile => tile.Y));
        return tiles.Select(tile => tile - corner);
    }
}
