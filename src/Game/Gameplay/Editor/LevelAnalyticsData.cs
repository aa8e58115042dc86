using Engine.Assets;
using Gameplay.Configs;
using Gameplay.Level;

namespace Gameplay.Editor;

/// <summary>
/// The statistics of players in each level, which the level editor shows in its list. They are empty until a tool imports them
/// from the publisher's analytics. The game has no such tool yet.
/// </summary>
public sealed class LevelAnalyticsData
{
    public const string Key = "Configs/LevelAnalyticsData.asset";

    Dictionary<string, LevelStats>? _statsCache;
    int _cachedCount;

    public string LastImportDate { get; set; } = "";

    public List<LevelStats> Stats { get; set; } = [];

    [Asset(Key)]
    static LevelAnalyticsData Make() => new();

    /// <summary>
    /// Returns the statistics of a level, or the last ones if there are several. Call <see cref="ClearCache"/> after replacing an
    /// entry.
    /// </summary>
    public LevelStats? GetStats(string levelName)
    {
        if (_statsCache == null || _cachedCount != Stats.Count)
        {
            _statsCache = Stats.GroupBy(static stats => stats.LevelName).ToDictionary(static group => group.Key, static group => group.Last());
            _cachedCount = Stats.Count;
        }
        return _statsCache.GetValueOrDefault(levelName);
    }

    public void ClearCache() => _statsCache = null;
}

/// <summary>The statistics of a level. <see cref="UsersSurvived"/> and the rates are in percent, the duration in seconds.</summary>
public sealed class LevelStats
{
    public string LevelName { get; init; } = "";
    public int UsersStarted { get; init; }
    public float UsersSurvived { get; init; }
    public int Duration { get; init; }
    public float LoseRate { get; init; }
    public float InLevelChurn { get; init; }

    /// <summary>The settings that the level had when the statistics were made.</summary>
    public LevelSettings Settings { get; init; }

    public string ShortInfo => FormattableString.Invariant($"Dur: {Duration}s | LR: {LoseRate:F1}%");

    /// <summary>All statistics, for a tooltip. The level editor shows only <see cref="ShortInfo"/>.</summary>
    public string FullTooltip => FormattableString.Invariant(
        $"Started: {UsersStarted}\nSurvived: {UsersSurvived:F1}%\nLose Rate: {LoseRate:F1}%\nIn-Level Churn: {InLevelChurn:F1}%\n\nSettings at Import:\n{Settings.Info}");
}

/// <param name="Value">The number of moves, seconds or stars that the level gives.</param>
public readonly record struct LevelSettings(LoseConditionType LoseCondition, int Value, EDifficultyType Difficulty)
{
    public string Info => $"LoseConditionType: {LoseCondition}({Value}) | Diff: {Difficulty} ";
}
