using Bots;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;
using LavaQuestEvent;
using Services;
using Services.Profile;
using UI;

namespace LavaQuestEventUI;

/// <inheritdoc cref="ILavaEventUIHelper"/>
public sealed class LavaEventUIHelper(
    LavaEventScreenManagementActions screenManagementActions, TimerService timerService, IBotsService botsService, ILavaEventsService eventService)
    : ILavaEventUIHelper
{
    readonly PlayerPrefsBool _isUserSeenSuggestScreen = new("lava-ui-on-user-seen-suggest", false);
    readonly PlayerPrefsBool _isUserSeenTutorial = new("lava-ui-on-user-seen-tutorial", false);
    readonly PlayerPrefsBool _isUserSeenGrandPrize = new("lava-ui-on-user-seen-grand-prize", false);
    ILavaEventRunViewModelReadOnly? _runViewModel;
    bool _wasHomeOnTop;

    public int LatestSeenStepProgressIndex => eventService.LatestSeenStepProgressIndex;
    public bool IsUserSeenTutorial => _isUserSeenTutorial.Value;
    public bool IsUserSeenGrandPrize => _isUserSeenGrandPrize.Value;
    public bool IsShowProgress { get; private set; }

    bool HasUnseenSuggestion => eventService.SuggestedRunModel != null && !_isUserSeenSuggestScreen.Value;

    public void Init()
    {
        eventService.OnSuggestedRun += OnSuggestedRun;
        eventService.OnUserStartRun += OnUserStartRun;
        eventService.OnUserWinRun += OnUserWinRun;
    }

    public void DeInit()
    {
        eventService.OnSuggestedRun -= OnSuggestedRun;
        eventService.OnUserStartRun -= OnUserStartRun;
        eventService.OnUserWinRun -= OnUserWinRun;
    }

    public ILavaEventRunViewModelReadOnly GetRunViewModel(bool forceUpdate) =>
        _runViewModel = forceUpdate || _runViewModel == null ? CreateRunViewModel(eventService.RunModel!) : _runViewModel;

    public void OnShownLobbyScreen() => timerService.Update.AddListener(OnTickInAppLobbyState);
    public void OnHideLobbyScreen() => timerService.Update.RemoveListener(OnTickInAppLobbyState);

    public int GetSuggestedRunStepsCount()
    {
        var suggestion = eventService.SuggestedRunModel!;
        return eventService.GetStepsCountFor(suggestion.EventId, suggestion.SelectedRunIndex);
    }

    /// <summary>
    /// Starts the run and opens its first screen. If the invitation has expired just before the click, there is no run, and the
    /// player can continue.
    /// </summary>
    public void OnUserClickStartRun()
    {
        eventService.StartRun();
        if (eventService.RunModel != null)
            screenManagementActions.ShowMatchmakingScreen();
        else
            SetShowProgress(false);
    }

    public void OnUserClickSubmitOnMatchmakingScreen() => screenManagementActions.ShowMainScreen();

    public void OnUserClickLobbyButton()
    {
        if (eventService.SuggestedRunModel != null)
            screenManagementActions.ShowSuggestScreen();
        else
            screenManagementActions.ShowMainScreen();
    }

    public void OnUserSeenResults()
    {
        // The next run begins on the lava's bank again.
        eventService.OnUserSeenStepProgress(StepProgressViewViewModel.START_STEP_INDEX);
        eventService.ApproveFinishedRun();
        _isUserSeenGrandPrize.Value = false;
        _runViewModel = null;
    }

    public void ShowLoseScreen() => screenManagementActions.ShowLoseScreen();
    public void ShowWinScreen() => screenManagementActions.ShowWinScreen();

    public void TryShowProgressAsync()
    {
        // The caller waits until a screen resets this: when the player has finished with it, or at once if it fails to open.
        IsShowProgress = true;
        if (HasUnseenSuggestion)
            ShowSuggestStartScreen();
        else if (HasRunNews())
            screenManagementActions.ShowMainScreen();
        else
            IsShowProgress = false;
    }

    public void OnUserSeenTutorial() => _isUserSeenTutorial.Value = true;
    public bool IsNeedToShowProgress() => HasUnseenSuggestion || HasRunNews();
    public bool HasNewProgress() => LatestSeenStepProgressIndex < (eventService.RunModel?.CurrentStepIndex ?? 0);

    public bool IsSuggestScreenCanBeClosed() =>
        eventService.SuggestedRunModel is not { } suggestion || eventService.GetEventConfig(suggestion.EventId).SuggestPopupCanBeClosed;

    public void OnUserSeenGrandPrize() => _isUserSeenGrandPrize.Value = true;
    public void SetShowProgress(bool value) => IsShowProgress = value;

    /// <summary>
    /// Returns whether the run has progress, a result or rules that the player hasn't seen. The rules are new to them only if the
    /// game was closed while their first run began.
    /// </summary>
    bool HasRunNews() => eventService.RunModel is { } run && (HasNewProgress() || !IsUserSeenTutorial || run.FinishState != ELavaRunFinishReason.None);

    void OnSuggestedRun(string eventId) => _isUserSeenSuggestScreen.Value = false;
    void OnUserStartRun() => _isUserSeenGrandPrize.Value = false;

    /// <summary>Unlocks the avatars that the player gets only for winning this event.</summary>
    void OnUserWinRun() => LocalServiceContainer.Get<ProfileAvatarUnlockService>()?.UnlockEventAvatars(eventService.RunModel!.EventId);

    /// <summary>
    /// Opens the screen of a new invitation once, as soon as nothing covers the home screen. This takes two updates: a popup that
    /// has just closed may start a level, and the home screen then closes later in the same frame.
    /// </summary>
    void OnTickInAppLobbyState()
    {
        var isHomeOnTop = ServiceLocator.UI is { TopPanelName: ScreenNames.HomeScreen, Canvas.TakesInput: true };
        if (isHomeOnTop && _wasHomeOnTop && HasUnseenSuggestion)
            ShowSuggestStartScreen();
        _wasHomeOnTop = isHomeOnTop;
    }

    void ShowSuggestStartScreen()
    {
        screenManagementActions.ShowSuggestScreen();
        _isUserSeenSuggestScreen.Value = true;
    }

    RunViewModel CreateRunViewModel(ILavaEventRunModelReadOnly run)
    {
        // After an update of the configuration, the quest may have fewer or more steps than the run.
        var (taken, configured) = (run.CurrentStepIndex, eventService.GetStepsCountFor(run.EventId, run.SelectedRunIndex));
        var steps = run.FinishState switch
        {
            ELavaRunFinishReason.None => Math.Max(taken + 1, configured),
            ELavaRunFinishReason.Lose => Math.Max(taken, configured),
            ELavaRunFinishReason.Win => taken,
        };
        // The screens also count the lava's bank as a step.
        return new(steps + 1, run.FinishState, CreateProgressBySteps(run), GetTotalParticipantsData(run));
    }

    /// <summary>
    /// Returns the steps with the birds that failed them. If the player has lost, their bird is among those of the last step.
    /// </summary>
    static StepProgressViewViewModel[] CreateProgressBySteps(ILavaEventRunModelReadOnly run)
    {
        var steps = new StepProgressViewViewModel[run.CurrentStepIndex + 1];
        steps[0] = new(StepProgressViewViewModel.START_STEP_INDEX, []);
        for (var i = 1; i < steps.Length; i++)
        {
            var isPlayerOut = i == run.CurrentStepIndex && run.FinishState == ELavaRunFinishReason.Lose;
            var eliminated = run.ProgressByStep[i - 1].EliminatedBots;
            steps[i] = new(i, isPlayerOut ? [.. eliminated, UserViewData.USER_ID] : eliminated);
        }
        return steps;
    }

    OrderedDictionary<string, IPlayerViewData> GetTotalParticipantsData(ILavaEventRunModelReadOnly run)
    {
        var participants = new OrderedDictionary<string, IPlayerViewData>();
        foreach (var (id, bird) in botsService.GetBotsPackViewData(run.GetBotsPackId()))
            participants.Add(id, bird);
        var user = ServiceLocator.ProfileDisplay.GetUserViewData();
        participants.Add(user.Id, user);
        return participants;
    }
}

public static class LavaEventUIServiceInstaller
{
    public static ILavaEventUIHelper Install(
        IServiceContainerAdapter container, IBotsService botsService, ILavaEventsService eventsService, LavaEventScreenManagementActions screenManagementActions,
        TimerService timerService)
    {
        var helper = new LavaEventUIHelper(screenManagementActions, timerService, botsService, eventsService);
        container.Register<ILavaEventUIHelper>(helper);
        return helper;
    }
}
