using DataStorage;
using Engine;
using Engine.Assets;
using Gameplay.Configs;
using Kesh.Services;
using Services.AssetLoader;
using UI.RoadMap;

namespace Services;

/// <summary>
/// Chooses the level that the player plays next: first the usual levels in order, then the golden pool in four orders, and after
/// that some of the usual levels again and again. A level that is replayed on the road map is the one that the player won there.
/// </summary>
public static class LevelService
{
    static readonly IndexesShuffler Shuffler = new();

    static LevelsConfig UsualLevels => Data.Configs.Levels;
    static GoldenPoolLevelsConfig GoldenPool => Data.Configs.GoldenPoolLevels;
    static GoldenLevelPoolSave Progress => Data.Meta.GoldLevelPool;

    /// <summary>The number of usual levels that the player has passed, which is also the index of the next new one.</summary>
    static int PassedLevels { get => Progress.HigherPassedUsualLevelIndex.Value; set => Progress.HigherPassedUsualLevelIndex.Value = value; }

    /// <summary>
    /// The index of the next usual level to repeat. Until the player has passed all usual levels for the first time, it equals
    /// <see cref="PassedLevels"/>.
    /// </summary>
    static int CurrentLevelIndex { get => Data.Meta.CurrentLevelIndex.Value; set => Data.Meta.CurrentLevelIndex.Value = value; }

    /// <summary>Returns the current level. All calls return the same object, which the start of the level may change.</summary>
    public static LevelsConfig.LevelData GetCurrentLevelData() => GetCurrentLevelData(out _, out _).Level;

    /// <summary>Returns the current level and its index in the list that it comes from.</summary>
    /// <param name="poolOrder">The level's index in the golden pool; 0 for a usual level.</param>
    public static (int Index, LevelsConfig.LevelData Level) GetCurrentLevelData(out LevelSource levelSource, out int poolOrder)
    {
        if (FindReplayedLevel() is not { } replayed)
            return GetComingLevelData(ahead: 0, out levelSource, out poolOrder);
        (levelSource, poolOrder) = (replayed.LevelSource, replayed.PoolOrder);
        return GetWonLevelData(replayed);
    }

    /// <summary>Returns the level that the player has won, or will play, at this number of the road map.</summary>
    public static LevelsConfig.LevelData GetLevelData(int number)
    {
        var ahead = number - Data.Meta.CurrentLevel.Value;
        return ahead < 0 && Data.Meta.RoadMapData.TryGetCurrentLevelData(number) is (true, var won)
            ? GetWonLevelData(won).Level
            : GetComingLevelData(AddMissingLevels(Math.Max(ahead, 0)), out _, out _).Level;

        // The game will skip the levels that aren't downloaded yet.
        static int AddMissingLevels(int ahead)
        {
            for (var index = PassedLevels; index < UsualLevels.LevelsAmount && Progress.LateLevels.Count + index - PassedLevels <= ahead; index++)
                if (!IsUsualLevelThere(index))
                    ahead++;
            return ahead;
        }
    }

    /// <summary>Returns a level of the golden pool; null if the source is the usual list or if the pool is empty.</summary>
    public static (int Index, LevelsConfig.LevelData? Level) FindLevelDataInPool(LevelSource levelSource, int index) =>
        levelSource == LevelSource.UsualLevels ? (0, null) : GoldenPool.GetLevelDataByIndex(index);

    /// <summary>Returns the difficulty of the current level.</summary>
    public static EDifficultyType GetCurrentDifficulty() => Data.Gameplay.CurrentDifficulty;

    /// <summary>Moves on to the next level. Call this when the current one is won or can't be played.</summary>
    public static void IncrementLevelIndex()
    {
        PassLevel();
        // Levels that were downloaded too late for the player come next, unless the list has become shorter since.
        var (missing, late) = (Progress.MissingLevels, Progress.LateLevels);
        var groups = missing.Where(static index => index < UsualLevels.LevelsAmount).GroupBy(static index => UsualLevels.GetLevelDataByIndex(index).Level.Label);
        foreach (var index in groups.Where(static group => IsGroupThere(group.Key)).SelectMany(static group => group).ToArray())
        {
            missing.Remove(index);
            late.Add(index);
        }
    }

    static void PassLevel()
    {
        var source = Data.Gameplay.LevelSource;
        if (source != LevelSource.UsualLevels)
        {
            Progress.IncrementIndexForRotation(RotationOf(source));
            return;
        }
        if (Progress.LateLevels is { Count: > 0 } late)
        {
            KeepIfMissing(late[0]);
            late.RemoveAt(0);
            return;
        }
        var isNewLevel = PassedLevels < UsualLevels.LevelsAmount;
        // If levels are added to the list while the player is repeating old ones, the repetition pauses until the new ones are passed.
        var isRepetitionPaused = isNewLevel && CurrentLevelIndex < PassedLevels;
        if (!isRepetitionPaused)
            CurrentLevelIndex = GetNextLevelIndex(CurrentLevelIndex + 1);
        if (isNewLevel)
            KeepIfMissing(PassedLevels++);

        static void KeepIfMissing(int index)
        {
            if (!IsUsualLevelThere(index))
                Progress.MissingLevels.Add(index);
        }
    }

    /// <summary>Returns the index of a usual level. One beyond the end of the list is replaced by that of an earlier level.</summary>
    /// <param name="levelNumber">The index, which may be beyond the end.</param>
    public static int GetNextLevelIndex(int levelNumber) => UsualLevels.GetLevelDataByIndex(levelNumber).Index;

    /// <summary>Sets the number of passed levels for players who started before the golden pool existed.</summary>
    public static void TryToMigrateToGoldenPoolFlow()
    {
        if (PassedLevels == 0)
            PassedLevels = CurrentLevelIndex;
    }

    /// <summary>Returns how a level is mirrored, so that the pool looks different in each of its orders.</summary>
    public static FlipInfo GetFlipForLevelSource(LevelSource levelSource) => levelSource switch
    {
        LevelSource.GoldenLevelsR1 => new(true, true),
        LevelSource.GoldenLevelsR2 => new(true, false),
        LevelSource.GoldenLevelsR3 => new(false, true),
        LevelSource.UsualLevels or LevelSource.GoldenLevelsR0 => default,
    };

    /// <summary>
    /// Returns false if the level must not be mirrored in the way that its source requires. Despite the name, no level is
    /// rotated.
    /// </summary>
    public static bool IsAbleToRotateIfNeeded(LevelsConfig.LevelData level, LevelSource levelSource, out FlipInfo flipInfo)
    {
        flipInfo = GetFlipForLevelSource(levelSource);
        return Data.Configs.LevelsFlipInfo.IsFlipAvailableFor(level.LevelName, flipInfo.FlipHorizontal, flipInfo.FlipVertical);
    }

    /// <summary>Returns whether the level has a name and its group is there. The level's own file may still be missing.</summary>
    public static bool IsLevelExists(LevelsConfig.LevelData? level) =>
        level is { LevelName.Length: > 0 } && IsGroupThere(level.Label);

    /// <summary>
    /// Loads the current level. The game itself calls <see cref="PreloadLevel"/>, as it may choose another one.
    /// </summary>
    public static AssetHandle<SceneObject> PreloadCurrentLevel() => PreloadLevel(GetCurrentLevelData().LevelName);
    public static AssetHandle<SceneObject> PreloadLevel(string levelName) => App.Current.Catalogue.Load<SceneObject>(levelName);
    public static void ReleaseLevel(AssetHandle<SceneObject> handle) => handle.Release();

    static bool IsGroupThere(string label) => GlobalServiceContainer.Get<AssetPreloadService>()!.IsAssetGroupLoaded(label);

    static bool IsUsualLevelThere(int index) => IsGroupThere(UsualLevels.GetLevelDataByIndex(index).Level.Label);

    static (int Index, LevelsConfig.LevelData Level) GetWonLevelData(LevelBlockData won) =>
        // The pool may have become empty since then.
        FindLevelDataInPool(won.LevelSource, won.IndexLevel) is (var index, { } level) ? (index, level) : UsualLevels.GetLevelDataByIndex(won.IndexLevel);

    /// <param name="ahead">The number of levels to play before this one, from the newest level on.</param>
    static (int Index, LevelsConfig.LevelData Level) GetComingLevelData(int ahead, out LevelSource levelSource, out int poolOrder)
    {
        (levelSource, poolOrder) = (LevelSource.UsualLevels, 0);
        var lateLevels = Progress.LateLevels;
        if (ahead < lateLevels.Count)
            return UsualLevels.GetLevelDataByIndex(lateLevels[ahead]);
        ahead -= lateLevels.Count;

        var newLevels = LevelsLeft(UsualLevels.LevelsAmount, PassedLevels);
        if (ahead < newLevels)
            return UsualLevels.GetLevelDataByIndex(PassedLevels + ahead);
        ahead -= newLevels;

        for (var source = LevelSource.GoldenLevelsR0; source <= LevelSource.GoldenLevelsR3; source++)
        {
            var (rotation, poolSize) = (RotationOf(source), GoldenPool.LevelsAmount);
            var played = Progress.GetCurrentIndexForRotation(rotation);
            var goldenLevels = LevelsLeft(poolSize, played);
            if (ahead < goldenLevels)
            {
                (levelSource, poolOrder) = (source, Shuffler.GetMappedIndex(rotation, played + ahead, poolSize));
                return GoldenPool.GetLevelDataByIndex(poolOrder)!;
            }
            ahead -= goldenLevels;
        }

        // The usual levels are repeated now. If some of them are still new, the repetition begins after the last one.
        var firstRepeated = newLevels > 0 ? UsualLevels.LevelsAmount : CurrentLevelIndex;
        return UsualLevels.GetLevelDataByIndex(firstRepeated + ahead);

        // The player may have played more levels than there are, if the list has become shorter since.
        static int LevelsLeft(int count, int played) => Math.Max(count - played, 0);
    }

    static LevelBlockData? FindReplayedLevel()
    {
        if (GlobalServiceContainer.Get<RoadMapService>() is not { } roadMap || !roadMap.IsReplayLevel())
            return null;
        var (found, block) = Data.Meta.RoadMapData.TryGetCurrentLevelData(roadMap.GetRoadMapCurrentLevel());
        return found ? block : null;
    }

    /// <summary>Returns the number of a rotation, which is one of the four orders of the golden pool.</summary>
    static int RotationOf(LevelSource source) => source - LevelSource.GoldenLevelsR0;

    /// <summary>Defines how a level is mirrored before it is played.</summary>
    public readonly record struct FlipInfo(bool FlipHorizontal, bool FlipVertical)
    {
        public bool HasAnyFlip => FlipHorizontal || FlipVertical;
    }
}
