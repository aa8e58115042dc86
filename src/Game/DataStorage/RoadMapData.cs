using System.Text;
using Engine;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Services;

namespace DataStorage;

/// <summary>
/// Stores the stars and the source of each level since the last gate that opened, so that these levels can be replayed. Kept in
/// memory, and written as a whole after each change.
/// </summary>
public sealed class RoadMapData
{
    public const int MaxStars = 3;

    Data? _loaded;

    public event Action<int>? OnChangedCurrentLevel;

    /// <summary>Raised with the total number of stars when it changes.</summary>
    public event Action<int>? OnChangedStarsCount;

    // The next two getters read the store again and return a new object, so their OnChanged isn't worth subscribing to.

    /// <summary>The data of all levels, as JSON.</summary>
    public PlayerPrefsString SaveData => new("Meta.RoadMapData", "");

    /// <summary>The number of the level at which a gate last opened. The stars of its stage pay for the next gate.</summary>
    public PlayerPrefsInt LastUnlockLevel => new("Meta.LastUnlockLevel", 0);

    /// <summary>The number of the level that is selected on the road map.</summary>
    public int ViewLevel => Progress.CurrentLevel;

    /// <summary>The number of levels since the last gate that were started, even if they weren't won.</summary>
    public int CountCompletedLevels => Levels.Count;

    public int StarsCount
    {
        get
        {
            var stars = 0;
            foreach (var block in Levels.Values)
                stars += block.CountStars;
            return stars;
        }
    }

    Data Progress => _loaded ?? throw new InvalidOperationException("RoadMapData.Load comes first");
    Dictionary<int, LevelBlockData> Levels => Progress.LevelBlockData;

    /// <summary>
    /// Reads the stored levels, and adds missing ones as won with all stars. Their own stars were never stored, or are lost.
    /// </summary>
    /// <param name="startLevel">The number of the first level to add if it is missing.</param>
    /// <param name="countLevels">The number of the level after the last one to add: 3 and 6 add the levels 3, 4 and 5.</param>
    public void Load(int startLevel, int countLevels)
    {
        _loaded = Read() ?? GetDefaultData();
        // Earlier versions stored a star for each move that was left if the road map was disabled.
        foreach (var (level, block) in Levels)
            Levels[level] = block with { CountStars = Math.Min(block.CountStars, MaxStars) };
        for (var level = startLevel; level < countLevels; level++)
            InitializeEmptyLevelData(level);
    }

    public void Save() => SaveData.Value = Json.Write(Progress);

    public Data GetDefaultData() => new();

    /// <summary>Adds a level as won with all stars, unless it is already known.</summary>
    public void InitializeEmptyLevelData(int viewLevel)
    {
        if (Levels.TryAdd(viewLevel, new(viewLevel - 1, MaxStars, LevelSource.UsualLevels, viewLevel - 1)))
            Save();
    }

    /// <summary>Removes the levels before this one with their stars. They can't be replayed afterwards.</summary>
    public void SpendStarsBefore(int level)
    {
        foreach (var spent in Levels.Keys.Where(known => known < level).ToArray())
            Levels.Remove(spent);
        Save();
        OnChangedStarsCount?.Invoke(StarsCount);
    }

    /// <summary>Removes all levels. Only the developers' menu calls this.</summary>
    public void ResetLevelBlocksData()
    {
        _loaded = GetDefaultData();
        Save();
        OnChangedStarsCount?.Invoke(StarsCount);
    }

    /// <summary>Returns the stored stars of a level; 0 if there are none.</summary>
    /// <param name="levelIndex">The number of the level on the road map.</param>
    public int GetCountStars(int levelIndex) => Levels.GetValueOrDefault(levelIndex).CountStars;

    /// <summary>
    /// Stores the stars of a level if they are more than before, or if the level isn't known yet. Returns false otherwise.
    /// </summary>
    /// <param name="levelIndex">The number of the level on the road map.</param>
    /// <param name="appendStars">The number of additional stars.</param>
    public bool TryUpdateCountStars(int levelIndex, int countStars, out int appendStars)
    {
        var isKnown = Levels.TryGetValue(levelIndex, out var block);
        appendStars = isKnown ? Math.Max(countStars - block.CountStars, 0) : countStars;
        if (isKnown && appendStars == 0)
            return false;
        Levels[levelIndex] = block with { CountStars = countStars };
        OnChangedStarsCount?.Invoke(StarsCount);
        Save();
        return true;
    }

    /// <summary>Removes a level, so that its source can be stored anew.</summary>
    public void Forget(int viewLevel) => Levels.Remove(viewLevel);

    /// <summary>Stores the source of a level unless it is already known.</summary>
    public void SetCurrentLevelData(int viewLevel, int loopedIndex, int poolOrder, LevelSource source)
    {
        if (Levels.TryAdd(viewLevel, new(loopedIndex, CountStars: 0, source, poolOrder)))
            Save();
    }

    public (bool Found, LevelBlockData Block) TryGetCurrentLevelData(int viewLevel) =>
        (Levels.TryGetValue(viewLevel, out var block), block);

    public void SetCurrentLevel(int futureLevel)
    {
        Progress.CurrentLevel = futureLevel;
        OnChangedCurrentLevel?.Invoke(futureLevel);
        Save();
    }

    /// <summary>Lists all levels with their data, for the log. The misspelled name is part of its fixed format.</summary>
    public override string ToString()
    {
        var text = new StringBuilder("LevelBlockData:\n");
        foreach (var (level, block) in Levels)
            text.Append($"Level View: {level}\nIndex Level From Confit: {block.IndexLevel}\n")
                .Append($"CountStars: {block.CountStars}\nLevelSource: {block.LevelSource}\n-------------------\n");
        return text.ToString();
    }

    Data? Read()
    {
        var stored = SaveData;
        try
        {
            return Json.Read<Data>(stored.Value);
        }
        catch (Exception error)
        {
            PlayerPrefsCollection.SetAside(stored.Key, error);
            return null;
        }
    }

    /// <summary>The JSON record in the store.</summary>
    public sealed class Data
    {
        public int CurrentLevel { get; set; } = 1;

        /// <summary>The data of each level, by its number.</summary>
        public Dictionary<int, LevelBlockData> LevelBlockData { get; init => field = value ?? []; } = [];
    }
}

/// <summary>A level on the road map: its index in the list that it came from, and its best number of stars.</summary>
/// <param name="PoolOrder">The level's index in the golden pool, for analytics. It has no meaning for a usual level.</param>
public readonly record struct LevelBlockData(int IndexLevel, int CountStars, LevelSource LevelSource, int PoolOrder);
