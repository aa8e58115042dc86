using Engine;

namespace Kesh.Infrastructure.Tools;

public interface IEventAnalyticsBackend
{
    /// <param name="extra2">The name of an opened screen, or a reward as JSON; null for other events.</param>
    void TrackEvent(string eventName, IReadOnlyDictionary<string, object?> context, string? extra2);
}

/// <summary>
/// Reports the player's progress in a live event. Does nothing without a backend. The game's own event has reports of its own.
/// </summary>
public sealed class EventAnalyticsHelper(IEventAnalyticsBackend? backend)
{
    public string EventType { get; set; } = "";
    public string EventName { get; set; } = "";
    public int EventNo { get; set; }
    public CohortInfo? Cohort { get; set; }

    public void EventAvailable(IReadOnlyDictionary<string, object?>? extra = null) =>
        backend?.TrackEvent("event_is_available", FillContext(extra), null);

    public void EventScreenOpen(string screenName, IReadOnlyDictionary<string, object?>? extra = null) =>
        backend?.TrackEvent("event_screen_open", FillContext(extra), screenName);

    public void EventStarted(IReadOnlyDictionary<string, object?>? extra = null) =>
        backend?.TrackEvent("event_started", FillContext(extra), null);

    public void EventMilestone(
        string milestoneName, int timeSpent, IReadOnlyDictionary<string, object?>? extra = null, object? rewardContext = null)
    {
        if (backend == null)
            return;
        var context = FillContext(extra);
        context.Add("milestone_name", milestoneName);
        context.Add("active_time", timeSpent);
        backend.TrackEvent("event_milestone", context, ToJson(rewardContext));
    }

    public void EventResult(
        string completionType, int timeSpent, int place, int levelsCount,
        IReadOnlyDictionary<string, object?>? extra = null, object? rewardContext = null)
    {
        if (backend == null)
            return;
        var context = FillContext(extra);
        context.Add("completion_type", completionType);
        context.Add("active_time", timeSpent);
        context.Add("place", place);
        context.Add("lvl_count", levelsCount);
        backend.TrackEvent("event_result", context, ToJson(rewardContext));
    }

    OrderedDictionary<string, object?> FillContext(IReadOnlyDictionary<string, object?>? extra)
    {
        var context = new OrderedDictionary<string, object?>
        {
            { "event_type", EventType },
            { "event_name", $"{EventName}_{EventNo}" },
        };
        if (extra != null)
            foreach (var (key, value) in extra)
                context.Add(key, value);
        if (Cohort == null)
            return context;
        context.Add("cohort_name", Cohort.CohortNme);
        context.Add("min_levels", Cohort.MinLevels);
        context.Add("max_levels", Cohort.MaxLevels);
        return context;
    }

    static string? ToJson(object? rewardContext) => rewardContext == null ? null : Json.Write(rewardContext);

    /// <summary>The group of players that the event was made for.</summary>
    /// <param name="CohortNme">The name of the group.</param>
    public sealed record CohortInfo(string CohortNme, int MinLevels, int MaxLevels);
}
