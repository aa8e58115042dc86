using Kesh.Configs;
using Newtonsoft.Json;

namespace LavaQuestEvent;

public interface IFeatureDataReadOnly
{
    /// <summary>Chooses among an event's runs. No win is counted: every run is the first.</summary>
    int CountWinEvents { get; }

    /// <summary>As of the last run that was started since the game has begun.</summary>
    int EventsStartedTotalCount { get; }

    IReadOnlyList<HistoryItem> ClosedSuggestEventsHistory { get; }
}

/// <summary>What is known of the player's earlier quests, as long as the game is open.</summary>
public sealed class FeatureData : IFeatureDataReadOnly
{
    readonly List<HistoryItem> _closedSuggestEventsHistory = [];

    public int CountWinEvents => 0;
    public int EventsStartedTotalCount { get; private set; }
    public IReadOnlyList<HistoryItem> ClosedSuggestEventsHistory => _closedSuggestEventsHistory;

    public void AddFinishedEvent(HistoryItem item) => _closedSuggestEventsHistory.Add(item);
    public void SetStartedTotalCount(int value) => EventsStartedTotalCount = value;
}

/// <summary>An event to which the player didn't go, and when its last invitation ended.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class HistoryItem
{
    [JsonProperty("Id")] public string ID { get; init; } = "";

    [JsonProperty, JsonConverter(typeof(DateTimeValueConverter))]
    public DateTimeValue FinishDateTime { get; set; } = DateTimeValue.Empty;
}
