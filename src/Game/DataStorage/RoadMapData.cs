using System.Text;
using Engine;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Services;

namespace DataStorage;

/// <summary>
/// The player's way over the road map: for each level since the last gate that opened its stars, and where it came from, so
/// that it can be played again. It is kept in memory and stored whole after each change.
/// </summary>
public sealed class RoadMapData
{
    public const int MostStars = 3;

    Data? _loaded;

    public event Action<int>? OnChangedCurrentLevel;

    /// <summary>All stars together.</summary>
    public event Action<int>? OnChangedStarsCount;

    public PlayerPrefsString SaveData => new("Meta.RoadMapData", "");

    /// <summary>The number of the level at which a gate last opened. The stars of its stage pay for the next gate.</summary>
    public PlayerPrefsInt LastUnlockLevel => new("Meta.LastUnlockLevel", 0);

    public int ViewLevel => Progress.CurrentLevel;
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

    /// <summary>Reads what is stored. Levels before the current one that nothing is known of count as won with all stars.</summary>
    public void Load(int startLevel, int countLevels)
    {
        _loaded = Read() ?? GetDefaultData();
        for (var level = startLevel; level < countLevels; level++)
            InitializeEmptyLevelData(level);
    }

    public void Save() => SaveData.Value = Json.Write(Progress);

    public Data GetDefaultData() => new();

    public void InitializeEmptyLevelData(int viewLevel)
    {
        if (Levels.TryAdd(viewLevel, new(viewLevel - 1, MostStars, LevelSource.UsualLevels, viewLevel - 1)))
            Save();
    }

    /// <summary>Spends the stars of the levels before this one, which can't be played again.</summary>
    public void SpendStarsBefore(int level)
    {
        foreach (var spent in Levels.Keys.Where(known => known < level).ToArray())
            Levels.Remove(spent);
        Save();
        OnChangedStarsCount?.Invoke(StarsCount);
    }

    /// <summary>Forgets all levels, for the developers.</summary>
    public void ResetLevelBlocksData()
    {
        _loaded = GetDefaultData();
        Save();
        OnChangedStarsCount?.Invoke(StarsCount);
    }

    public int GetCountStars(int levelIndex) => Levels.GetValueOrDefault(levelIndex).CountStars;

    /// <summary>Keeps the best result of a level; false when it was as good before.</summary>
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

    /// <summary>Remembers where a level comes from, unless that is known.</summary>
    public void SetCurrentLevelData(int viewLevel, int loopedIndex, int poolOrder, LevelSource source)
    {
        if (Levels.TryAdd(viewLevel, new(loopedIndex, 0, source, poolOrder)))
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

    /// <summary>For the developers.</summary>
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

    /// <summary>What is stored.</summary>
    public sealed class Data
    {
        public int CurrentLevel { get; set; } = 1;

        /// <summary>By the number of the level.</summary>
        public Dictionary<int, LevelBlockData> LevelBlockData { get; init => field = value ?? []; } = [];
    }
}

/// <summary>A level on the road map: its place in the list that it came from, and the best stars.</summary>
public readonly record struct LevelBlockData(int IndexLevel, int CountStars, LevelSource LevelSource, int PoolOrder);
