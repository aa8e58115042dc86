using Kesh.Configs;
using Newtonsoft.Json;

namespace LavaQuestEvent;

public interface IFeatureDataReadOnly
{
    /// <summary>Decides which of an event's runs comes next. Wins aren't counted, so it is always the first one.</summary>
    int CountWinEvents { get; }

    /// <summary>0 until a run is started after the game has been opened.</summary>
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

/// <summary>An event whose invitation the player let pass, and when that was.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class HistoryItem
{
    [JsonProperty("Id")] public string ID { get; init; } = "";

    [JsonProperty, JsonConverter(typeof(DateTimeValueConverter))]
    public DateTimeValue FinishDateTime { get; set; } = DateTimeValue.Empty;
}
