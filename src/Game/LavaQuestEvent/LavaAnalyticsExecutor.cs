using Engine;
using Infrastructure.Purchase;

namespace LavaQuestEvent;

/// <summary>Receives the analytics events of the lava quest.</summary>
public interface IAnalyticsAdapter
{
    void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam3, string eventParam4);
}

/// <summary>Reports the player's progress in the lava quest as analytics events.</summary>
public sealed class LavaAnalyticsExecutor(IAnalyticsAdapter analyticsAdapter)
{
    /// <summary>The time that the player has spent in the quest. It isn't measured.</summary>
    const int ActiveTime = 0;

    ILavaEventsService _service = null!;

    ILavaEventRunModelReadOnly Run => _service.RunModel!;

    public void SetService(ILavaEventsService service) => _service = service;

    public void LavaEventSuggested() => Track("event_is_available", GetLavaEventInfo());
    public void LavaEventStarted() => Track("event_started", GetLavaEventInfo());

    public void LavaEventMilestone()
    {
        var info = GetLavaEventInfo();
        info.Add("milestone_name", $"level_{Run.CurrentStepIndex}");
        info.Add("active_time", ActiveTime);
        Track("event_milestone", info);
    }

    /// <param name="timer">The time that was left, in seconds.</param>
    public void LavaEventResult(bool hasReward, string completionType, int timer)
    {
        var info = GetLavaEventInfo();
        info.Add("lvl_count", Run.CurrentStepIndex);
        info.Add("active_time", ActiveTime);
        info.Add("completion_type", completionType);
        info.Add("timer", timer);
        Track("event_result", info, hasReward ? Json.Write(GetRewardInfo()) : "");
    }

    // Analytics know the lava quest as "acid_event".
    OrderedDictionary<string, object> GetLavaEventInfo() => new()
    {
        { "event_type", "acid_event" },
        { "event_name", $"acid_event_{_service.FeatureData.EventsStartedTotalCount}" },
    };

    /// <summary>
    /// Returns the amount of each reward. The coins are divided among the player and the remaining birds, and rounded down,
    /// although the player's real share is rounded up.
    /// </summary>
    OrderedDictionary<string, int> GetRewardInfo()
    {
        var info = new OrderedDictionary<string, int>();
        foreach (var reward in _service.GetSourceRewardForCurrentRun().Rewards)
            info[reward.Type.ToString()] = reward.Type == RewardType.Coins ? reward.Amount / (Run.AllRemainingBots.Count + 1) : reward.Amount;
        return info;
    }

    void Track(string eventName, OrderedDictionary<string, object> info, string extra = "") =>
        analyticsAdapter.TrackEvent(eventName, 0, 0, Json.Write(info), extra);
}
