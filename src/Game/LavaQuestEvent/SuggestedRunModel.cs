using Kesh.Configs;
using Newtonsoft.Json;

namespace LavaQuestEvent;

public interface ISuggestedLavaEventModelReadOnly
{
    string EventId { get; }

    /// <summary>The index of the run that the player is invited to, among the runs of the event.</summary>
    int SelectedRunIndex { get; }

    DateTime StartedAt { get; }
    DateTime EndAt { get; }
}

/// <summary>An invitation to a run of the lava quest, in the form in which it is stored.</summary>
public sealed class SuggestedRunModel : ISuggestedLavaEventModelReadOnly
{
    [JsonProperty] readonly string _eventId = "";
    [JsonProperty] readonly int _suggestedRunIndex;
    [JsonProperty] readonly DateTimeValue _startedAt = DateTimeValue.Empty;
    [JsonProperty] readonly DateTimeValue _endAt = DateTimeValue.Empty;

    public SuggestedRunModel() { }

    public SuggestedRunModel(string eventId, int suggestedRunIndex, DateTime startedAt, DateTime endAt)
    {
        _eventId = eventId;
        _suggestedRunIndex = suggestedRunIndex;
        _startedAt = new(startedAt);
        _endAt = new(endAt);
    }

    [JsonIgnore] public string EventId => _eventId;
    [JsonIgnore] public int SelectedRunIndex => _suggestedRunIndex;
    [JsonIgnore] public DateTime StartedAt => _startedAt.AsLocalTime();
    [JsonIgnore] public DateTime EndAt => _endAt.AsLocalTime();
}
