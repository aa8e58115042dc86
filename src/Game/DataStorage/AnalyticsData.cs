using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Services;

namespace DataStorage;

/// <summary>
/// Stores the counters for the analytics events of a level. They survive a restart, as a level can be resumed after it.
/// </summary>
public sealed class AnalyticsData
{
    readonly PlayerPrefsSerializableDictionary<LevelCompletedDataItem> _levelCompletedData = new("AnalyticsData.LevelCompletedData");

    /// <summary>
    /// The number of the last level whose start was reported, not counting replays; -1 after the end of any level was reported. It keeps
    /// the start from being reported again when the player comes back to the level.
    /// </summary>
    public PlayerPrefsInt LastStartedLevel { get; } = new("AnalyticsData.LastStartedLevel", 0);

    public PlayerPrefsInt MistakesMadeInLevel { get; } = new("AnalyticsData.MistakesMade", 0);

    /// <summary>How many arrows have left the board since the recording of zooms began.</summary>
    public PlayerPrefsInt ZoomLevelTurn { get; } = new("AnalyticsData.ZoomLevelTurn", 0);

    public PlayerPrefsSerializableList<LevelZoomDataItem> LevelZoomData { get; } = new("AnalyticsData.LevelZoomData");
    public PlayerPrefsInt LevelReviveCount { get; } = new("AnalyticsData.LevelReviveCount", 0);
    public PlayerPrefsInt LevelHintCount { get; } = new("AnalyticsData.LevelHintCount", 0);
    public PlayerPrefsInt LevelGuidelinesCount { get; } = new("AnalyticsData.LevelGuidelinesCount", 0);
    public PlayerPrefsInt LevelHammerCount { get; } = new("AnalyticsData.LevelHammerCount", 0);
    public PlayerPrefsInt LevelMagnetCount { get; } = new("AnalyticsData.LevelMagnetCount", 0);

    /// <summary>Returns how often the player has completed this level.</summary>
    public int GetCompletedData(string levelName, LevelSource levelSource) =>
        _levelCompletedData.TryGetValue(KeyOf(levelName, levelSource), out var item) ? item.CountCompleted : 0;

    public void AppendCompletedData(string levelName, LevelSource levelSource)
    {
        var count = GetCompletedData(levelName, levelSource) + 1;
        _levelCompletedData[KeyOf(levelName, levelSource)] = new() { CountCompleted = count };
    }

    static string KeyOf(string levelName, LevelSource levelSource) => $"{levelName}{(int)levelSource}";
}

/// <summary>The zooms that the player used between two arrows leaving the board.</summary>
public sealed class LevelZoomDataItem
{
    /// <summary>Each zoom times ten, rounded down.</summary>
    public List<int> ZoomValues { get; init; } = [];

    public int TurnNumber { get; init; }
}

public sealed class LevelCompletedDataItem
{
    public int CountCompleted { get; init; }
}
