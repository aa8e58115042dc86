using System.Diagnostics.CodeAnalysis;
using Engine;
using Gameplay.Configs;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Newtonsoft.Json;

namespace DataStorage;

/// <summary>
/// Stores the player's statistics and the number of levels won on each of the last days. A count of -1 belongs to a kind of event
/// that the game doesn't have yet.
/// </summary>
public sealed class ProfileStatistics
{
    const int DefaultHistoryDays = 10;
    const string NoGroup = "None";

    readonly PlayerPrefsSerializableList<HistoryItem> _history = new("ProfileStats.History");
    DateTime _historyDay;

    public PlayerPrefsInt BestWinStreak { get; } = new("ProfileStats.BestWinStreak", 0);
    public PlayerPrefsInt RiruvuEscaped { get; } = new("ProfileStats.RiruvuEscaped", 0);
    public PlayerPrefsInt WinStreak { get; } = new("ProfileStats.WinStreak", 0);
    public PlayerPrefsInt LosesTotal { get; } = new("ProfileStats.LosesTotal", 0);
    public PlayerPrefsInt TilesHuntWon { get; } = new("ProfileStats.TilesHuntWon", -1);
    public PlayerPrefsInt RocketHuntWon { get; } = new("ProfileStats.RocketHuntWon", -1);
    public PlayerPrefsInt BoatRacesWon { get; } = new("ProfileStats.BoatRacesWon", -1);
    public PlayerPrefsInt StreakTournamentWon { get; } = new("ProfileStats.StreakTournamentWon", -1);

    /// <summary>The number of levels won on each of the last days, in order. Today is missing until the player wins a level.</summary>
    public IReadOnlyList<HistoryItem> History => _history.Value;

    /// <summary>
    /// Returns the share of levels won, in percent. The number of the current level serves as the number of wins. The game itself
    /// doesn't use this.
    /// </summary>
    public float GetWinRate()
    {
        var won = Data.Meta.CurrentLevel.Value;
        var played = won + LosesTotal.Value;
        return played == 0 ? 0 : (float)won / played * 100;
    }

    /// <summary>Adds a win to the current streak, and updates the best one.</summary>
    public void AddOneWinStreak()
    {
        WinStreak.Value++;
        BestWinStreak.Value = Math.Max(BestWinStreak.Value, WinStreak.Value);
    }

    public void AddWinEntry()
    {
        RefreshHistory();
        _history[^1].WinsCount++;
        _history.ElementChanged();
    }

    /// <summary>
    /// Returns the name of the player's group, chosen by their average wins on the days on which they won. The game itself doesn't
    /// use the groups.
    /// </summary>
    public string GetPlayerGroup()
    {
        RefreshHistory();
        if (!TryGetGroups(out var groups))
            return NoGroup;

        // Days without a win are skipped, so that a pause doesn't move a good player into a weaker group.
        var activeDays = 0;
        var wins = 0;
        foreach (var day in History.Skip(groups.MaxHistoryLength - groups.MaxActiveDays).Where(day => day.WinsCount != 0))
        {
            activeDays++;
            wins += day.WinsCount;
        }
        if (activeDays == 0 || activeDays < groups.MinActiveDays)
            return groups.DefaultGroupId;
        var winsADay = (float)wins / activeDays;
        return Array.FindLast(groups.Groups, group => group.MinLevelsCount <= winsADay)?.Id ?? groups.DefaultGroupId;
    }

    /// <summary>
    /// Adds the missing days to the history, and removes days that are too old or in the future. Does so once a day.
    /// </summary>
    void RefreshHistory()
    {
        var today = App.Now.Date;
        if (_historyDay == today)
            return;
        _historyDay = today;
        var days = TryGetGroups(out var groups) ? groups.MaxHistoryLength : DefaultHistoryDays;
        var known = _history.Value;
        known.RemoveAll(item => item.Date > today || item.Date < today.AddDays(1 - days));
        for (var day = today.AddDays(1 - days); day <= today; day = day.AddDays(1))
            if (!known.Exists(item => item.Date == day))
                known.Add(new() { Date = day });
        // Also stores the changes made above.
        _history.Sort();
    }

    static bool TryGetGroups([NotNullWhen(true)] out CohortizationConfig.Data? groups)
    {
        groups = null;
        return Data.Configs.Cohortization is { } config && config.TryGetConfig(out groups);
    }

    /// <summary>A day in the player's time zone, and the number of levels won on it.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class HistoryItem : IComparable<HistoryItem>
    {
        [JsonProperty] public DateTime Date { get; init; }
        [JsonProperty] public int WinsCount { get; set; }

        public int CompareTo(HistoryItem? other) => other is null ? 1 : Date.CompareTo(other.Date);
    }
}
