using Kesh.Configs;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Newtonsoft.Json;

namespace LavaQuestEvent;

public interface IFeatureDataReadOnly
{
    /// <summary>The number of quests that the player has won, which determines the next run of an event.</summary>
    int CountWinEvents { get; }

    /// <summary>The number under which the latest run is reported. It is 0 until a run is started in this session.</summary>
    int EventsStartedTotalCount { get; }

    /// <summary>The events whose invitations ended without a run. The game records them, but doesn't use them.</summary>
    IReadOnlyList<HistoryItem> ClosedSuggestEventsHistory { get; }
}

/// <summary>Data about the player's earlier quests. Only the number of wins outlasts the game.</summary>
public sealed class FeatureData : IFeatureDataReadOnly
{
    readonly PlayerPrefsInt _countWinEvents = new("count-won-run-lava-event-data", 0);
    readonly List<HistoryItem> _closedSuggestEventsHistory = [];

    public int CountWinEvents => _countWinEvents.Value;
    public int EventsStartedTotalCount { get; private set; }
    public IReadOnlyList<HistoryItem> ClosedSuggestEventsHistory => _closedSuggestEventsHistory;

    /// <summary>Records an event whose invitation ended without a run.</summary>
    public void AddFinishedEvent(HistoryItem item) => _closedSuggestEventsHistory.Add(item);
    public void SetStartedTotalCount(int value) => EventsStartedTotalCount = value;
    public void AddWin() => _countWinEvents.Value++;
}

/// <summary>
/// An event whose invitation ended without a run, and the time when that happened. It can be written as JSON, but is only kept
/// in memory.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class HistoryItem
{
    [JsonProperty("Id")] public string ID { get; init; } = "";

    [JsonProperty, JsonConverter(typeof(DateTimeValueConverter))]
    public DateTimeValue FinishDateTime { get; set; } = DateTimeValue.Empty;
}
