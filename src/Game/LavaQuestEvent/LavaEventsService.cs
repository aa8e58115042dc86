using Bots;
using DataStorage;
using Engine;
using Infrastructure.Purchase;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;
using PelkoEventScheduler;

namespace LavaQuestEvent;

/// <inheritdoc cref="ILavaEventsService"/>
public sealed class LavaEventsService : ILavaEventsService, IEventService
{
    readonly PlayerPrefsInt _latestSeenStepProgress = new("lava-ui-latest-seen-step-progress", 0);
    readonly FeatureDataController _featureDataController = new();
    readonly TimerService _timerService;
    readonly IBotsService _botsService;
    readonly LavaEventConfigsData _config;
    readonly LavaAnalyticsExecutor _analytics;
    readonly GameEventsKeys _gameEventsKeys;

    // At least one of these two is always null.
    SuggestedRunModel? _suggestedToRun;
    RunModel? _eventRunModel;

    public LavaEventsService(
        TimerService timerService, IBotsService botsService, LavaEventConfigsData config, LavaAnalyticsExecutor analytics, GameEventsKeys gameEventsKeys)
    {
        _timerService = timerService;
        _botsService = botsService;
        _config = config;
        _analytics = analytics;
        _gameEventsKeys = gameEventsKeys;
        analytics.SetService(this);
    }

    public event Action<string>? OnEventFinished;
    public event Action<string>? OnSuggestedRun;
    public event Action<string>? OnClosedSuggestRun;
    public event Action? OnUserStartRun;
    public event Action<ELavaEventLoseReason>? OnUserLoseRun;
    public event Action? OnUserWinRun;
    public event Action? OnAppliedResults;
    public event Action? OnUserSeenProgress;

    public int LatestSeenStepProgressIndex => _latestSeenStepProgress.Value;
    public bool IsHasInProgressRun => _eventRunModel is { FinishState: ELavaRunFinishReason.None };
    public bool IsRunAtStake => IsHasInProgressRun && !Data.Meta.WasLostBeforeQuest.Value;
    public ILavaEventRunModelReadOnly? RunModel => _eventRunModel;
    public ISuggestedLavaEventModelReadOnly? SuggestedRunModel => _suggestedToRun;
    public IFeatureDataReadOnly FeatureData => _featureDataController.Data;

    static DateTime Now => SystemTimeProvider.Instance.Now;

    public void Init()
    {
        _timerService.Update.AddListener(Tick);
        if (_featureDataController.TryGetStartedRunData(out var run))
            Restore(run);
        else if (_featureDataController.TryGetSuggestedRunData(out var suggestion))
            Restore(suggestion);
    }

    public void DeInit() => _timerService.Update.RemoveListener(Tick);

    /// <summary>
    /// Returns whether the quest is enabled. It also is while there is a run, which the player can finish after the quest has
    /// been disabled.
    /// </summary>
    public bool IsEnabled() => _config.IsEnabled || _eventRunModel != null;

    public bool HasEventRunning() => _eventRunModel != null;

    /// <summary>
    /// Returns whether there is an invitation or a run. There is never more than one, so its event isn't compared.
    /// </summary>
    public bool IsEventActive(string id) => _suggestedToRun != null || _eventRunModel != null;

    public bool UseUpdateFill() => _config.UseUpdateFill;
    public bool SkipShowProgress() => _config.SkipShowProgress;
    public EventConfig GetEventConfig(string eventId) => _config.Events[eventId];
    public int GetStepsCountFor(string eventId, int selectedRunIndex) => GetRunConfig(eventId, selectedRunIndex).Steps.Length;

    public void StartEvent(string id, TimeSpan duration)
    {
        if (!_config.Events.TryGetValue(id, out var eventConfig))
        {
            Log.Error($"[LavaEventsService.StartEvent()]   Lava event {id} is not in config!");
            return;
        }
        Log.Info($"Start lava event: {id}");
        SuggestLavaEventToRun(eventConfig, duration);
    }

    public DateTime GetClosingTime(ISuggestedLavaEventModelReadOnly suggestion)
    {
        var config = GetEventConfig(suggestion.EventId);
        TimeSpan startDuration = config.AttemptStartDuration;
        if (startDuration > TimeSpan.Zero)
            return suggestion.StartedAt + startDuration;
        return config.AdjustAttemptTimeDuration ? suggestion.EndAt - config.AttemptRunMinDuration : suggestion.EndAt;
    }

    public void StartRun()
    {
        if (_suggestedToRun is not { } suggestion)
            return;
        var eventConfig = GetEventConfig(suggestion.EventId);
        var timeoutAt = Now + eventConfig.AttemptRunMaxDuration;
        if (eventConfig.AdjustAttemptTimeDuration && timeoutAt > suggestion.EndAt)
            timeoutAt = suggestion.EndAt;
        var bots = _botsService.GenerateBotsPack(
            LavaEventExtensions.GetBotsPackId(suggestion.EventId, suggestion.SelectedRunIndex),
            eventConfig.RunConfigs[suggestion.SelectedRunIndex].BotsAmount);
        _suggestedToRun = null;
        _eventRunModel = new(suggestion.EventId, suggestion.SelectedRunIndex, Now, timeoutAt, totalBots: bots, remainingBots: bots, progress: []);
        // An earlier run that couldn't be restored may have left its progress in the storage.
        _latestSeenStepProgress.Value = 0;
        Data.Meta.WasLostBeforeQuest.Value = Data.Meta.IsSavedLevelLost;
        _featureDataController.OnUserStartedRun(_eventRunModel);
        _analytics.LavaEventStarted();
        OnUserStartRun?.Invoke();
    }

    public void HandleGameEvent(string eventType)
    {
        if (_eventRunModel == null)
            return;
        if (eventType == _gameEventsKeys.WinLevel)
            OnUserWonLevel(_eventRunModel);
        else if (eventType == _gameEventsKeys.LoseLevel)
            OnUserLoseLevel(_eventRunModel);
    }

    public void OnUserSeenStepProgress(int stepIndex)
    {
        _latestSeenStepProgress.Value = stepIndex;
        OnUserSeenProgress?.Invoke();
    }

    public RewardPack GetSourceRewardForCurrentRun() => GetRunConfig(_eventRunModel!).RewardPack;

    public RewardPack GetFinishRewardForCurrentRun()
    {
        var run = _eventRunModel!;
        if (run.FinishState == ELavaRunFinishReason.None)
            throw new InvalidOperationException("Run is not finished! Reward not ready!");
        var sharers = run.AllRemainingBots.Count + (run.FinishState == ELavaRunFinishReason.Win ? 1 : 0);
        return new() { Rewards = [.. GetSourceRewardForCurrentRun().Rewards.Select(reward => reward with { Amount = ShareOf(reward.Amount, sharers) })] };
    }

    public void ApproveFinishedRun()
    {
        var eventId = _eventRunModel?.EventId ?? "";
        if (_eventRunModel != null)
            _botsService.RemoveBotsPack(_eventRunModel.GetBotsPackId());
        else
            Log.Warning("[ApproveFinishedRun]: EventRunModel is NULL");
        _eventRunModel = null;
        _featureDataController.RemoveStartedRunData();
        OnAppliedResults?.Invoke();
        OnEventFinished?.Invoke(eventId);
    }

    /// <summary>Ends the invitation at once. The game doesn't call this, as the invitation ends by itself.</summary>
    public void OnSuggestLavaTimeout() => CloseSuggestedLavaEvent();

    /// <summary>Lets the player win the run at once. All other birds drop out, unless <c>WinWithBots</c> is set.</summary>
    public void DebugFinishEvent(string id)
    {
        if (!IsHasInProgressRun)
            return;
        var run = _eventRunModel!;
        var lastStep = GetRunConfig(run).Steps.Length - 1;
        // The last step must be taken by IncreaseProgress, which then wins the run.
        if (!Data.Debug.WinWithBots.Value && run.CurrentStepIndex < lastStep)
            run.MoveStep(run.AllRemainingBots);
        var skipped = Math.Max(0, lastStep - run.CurrentStepIndex);
        for (var i = 0; i < skipped; i++)
            IncreaseProgress(run);
        // Uses the number of skipped steps as the index of the last seen one. The progress screen animates the steps after it.
        OnUserSeenStepProgress(stepIndex: skipped);
        IncreaseProgress(run);
    }

    /// <summary>Logs the invitation and the run. The game doesn't call this: it is meant for a debugger.</summary>
    public void DebugData() => Log.Info(
        $"Lava:\n\n{(_suggestedToRun == null ? "Suggested is Null" : $"Suggested model:\n\t{Json.Write(_suggestedToRun)}")}\n\n"
        + (_eventRunModel == null ? "Run model is null!" : $"Run model:{Json.Write(SerializableEventRunData.GetSerializable(_eventRunModel))}"));

    void Restore(RunModel run)
    {
        if (CanContinue(run))
        {
            _eventRunModel = run;
            return;
        }
        Log.Warning($"The lava quest {run.EventId} can't be continued: it has no runs any more, or its birds are gone");
        _botsService.RemoveBotsPack(run.GetBotsPackId());
        _featureDataController.RemoveStartedRunData();
    }

    void Restore(SuggestedRunModel suggestion)
    {
        if (IsKnown(suggestion.EventId, suggestion.SelectedRunIndex))
        {
            _suggestedToRun = suggestion;
            return;
        }
        Log.Warning($"The invitation to the lava quest {suggestion.EventId} is no longer valid: there is no run {suggestion.SelectedRunIndex}");
        _featureDataController.RemoveSuggestedData();
    }

    bool IsKnown(string eventId, int runIndex) =>
        _config.Events.TryGetValue(eventId, out var eventConfig) && runIndex >= 0 && runIndex < eventConfig.RunConfigs.Length;

    bool CanContinue(RunModel run) => IsKnown(run.EventId, runIndex: 0) && _botsService.HasBotsPack(run.GetBotsPackId());

    /// <summary>
    /// Updates the invitation or the run. It catches all errors: otherwise, an error would also stop the timers that are updated
    /// after this one, such as those of the hearts.
    /// </summary>
    void Tick()
    {
        try
        {
            if (_suggestedToRun != null)
                TickSuggestedEventState(_suggestedToRun);
            else if (_eventRunModel != null)
                TickEventRunState(_eventRunModel);
        }
        catch (Exception error)
        {
            Log.Error(error, nameof(LavaEventsService));
        }
    }

    void SuggestLavaEventToRun(EventConfig eventConfig, TimeSpan duration)
    {
        if (_eventRunModel != null)
            return;
        CloseSuggestedLavaEvent();
        var end = Now + duration;
        if (!HasEnoughTimeForFinishRun(end, eventConfig))
            return;
        _suggestedToRun = new(eventConfig.Id, SelectRunConfig(eventConfig), Now, end);
        _analytics.LavaEventSuggested();
        _featureDataController.OnSuggestedRun(_suggestedToRun);
        OnSuggestedRun?.Invoke(eventConfig.Id);
        Log.Info($"SuggestLavaEventToRun lava event: {eventConfig.Id}");
    }

    static bool HasEnoughTimeForFinishRun(DateTime end, EventConfig eventConfig) => eventConfig.AdjustAttemptTimeDuration
        ? Now + eventConfig.AttemptStartDuration + eventConfig.AttemptRunMinDuration <= end
        : Now < end;

    /// <summary>
    /// Returns the index of the run to which the player is invited. Each win leads to the next run, and after the last one, those of
    /// the loop repeat.
    /// </summary>
    int SelectRunConfig(EventConfig eventConfig)
    {
        var wins = FeatureData.CountWinEvents;
        var count = eventConfig.RunConfigs.Length;
        var loopStart = Math.Clamp(eventConfig.RunConfigsLoopStartIndex, 0, count - 1);
        return wins < count ? wins : loopStart + (wins - count) % (count - loopStart);
    }

    void TickSuggestedEventState(SuggestedRunModel suggestion)
    {
        if (Now > GetClosingTime(suggestion))
            CloseSuggestedLavaEvent();
    }

    void CloseSuggestedLavaEvent()
    {
        if (_suggestedToRun is not { } suggestion)
            return;
        _featureDataController.OnClosedSuggest(suggestion);
        _suggestedToRun = null;
        OnClosedSuggestRun?.Invoke(suggestion.EventId);
        OnEventFinished?.Invoke(suggestion.EventId);
        Log.Info("CloseSuggestedLavaEvent lava event");
    }

    void TickEventRunState(RunModel run)
    {
        if (run.FinishState == ELavaRunFinishReason.None && run.TimeoutAt < Now)
            OnRunningEventLose(run, ELavaEventLoseReason.Timeout, "timeout", secondsLeft: 0);
    }

    void OnUserWonLevel(RunModel run)
    {
        Log.Info("OnUserWonLevel");
        if (run.FinishState == ELavaRunFinishReason.None)
            IncreaseProgress(run);
    }

    void OnUserLoseLevel(RunModel run)
    {
        Log.Info("OnUserLoseLevel");
        if (run.FinishState != ELavaRunFinishReason.None)
            return;
        // The other birds still take this step, or fail it.
        run.MoveStep(SimulateBotsProgress(run));
        OnRunningEventLose(run, ELavaEventLoseReason.LoseLevel, "fail", SecondsLeft(run));
    }

    void IncreaseProgress(RunModel run)
    {
        var steps = GetRunConfig(run).Steps.Length;
        run.MoveStep(SimulateBotsProgress(run));
        Log.Info($"ind:{run.CurrentStepIndex} : count{steps}");
        if (run.CurrentStepIndex >= steps)
            OnRunningEventWon(run);
        _featureDataController.OnUserUpdatedRun(run);
        _analytics.LavaEventMilestone();
    }

    void OnRunningEventWon(RunModel run)
    {
        Log.Info("OnRunningEventWon");
        _analytics.LavaEventResult(hasReward: true, "complete", SecondsLeft(run));
        run.OnFinished(ELavaRunFinishReason.Win);
        _featureDataController.OnUserWonRun();
        OnUserWinRun?.Invoke();
    }

    void OnRunningEventLose(RunModel run, ELavaEventLoseReason reason, string completionType, int secondsLeft)
    {
        _analytics.LavaEventResult(hasReward: false, completionType, secondsLeft);
        run.LoseReason = reason;
        run.OnFinished(ELavaRunFinishReason.Lose);
        _featureDataController.OnUserUpdatedRun(run);
        OnUserLoseRun?.Invoke(reason);
    }

    /// <summary>
    /// Returns the ids of the birds that drop out at the next step. Only their number is random: they are always the first ones of
    /// the list.
    /// </summary>
    string[] SimulateBotsProgress(RunModel run)
    {
        var remaining = run.AllRemainingBots.Count;
        if (remaining == 0)
            return [];
        var step = AtOrLast(GetRunConfig(run).Steps, run.CurrentStepIndex);
        var maxPass = Math.Min(remaining, step.BotsMaxPass);
        var passing = Chance.Range(Math.Min(step.BotsMinPass, maxPass), maxPass);
        return [.. run.AllRemainingBots.Take(Math.Max(step.BotsMinFail, remaining - passing))];
    }

    RunConfig GetRunConfig(RunModel run) => GetRunConfig(run.EventId, run.SelectedRunIndex);
    RunConfig GetRunConfig(string eventId, int runIndex) => AtOrLast(GetEventConfig(eventId).RunConfigs, runIndex);

    /// <summary>
    /// Returns the entry with this index, or the last one if there are fewer. After an update of the configuration, an event may have
    /// fewer runs and steps than the player has already taken.
    /// </summary>
    static T AtOrLast<T>(T[] entries, int index) => entries[Math.Min(index, entries.Length - 1)];

    static int SecondsLeft(RunModel run) => (int)(run.TimeoutAt - Now).TotalSeconds;

    /// <summary>Returns an equal share of an amount, rounded up; 0 if there are no sharers.</summary>
    public static int ShareOf(int amount, int sharers) => sharers > 0 ? (int)MathF.Ceiling((float)amount / sharers) : 0;
}
