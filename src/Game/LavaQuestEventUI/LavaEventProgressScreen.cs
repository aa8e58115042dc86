using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Sequence.EndElement;
using Kesh.Services.Ui;
using LavaQuestEvent;
using Services;
using UI;
using UI.Screens;

namespace LavaQuestEventUI;

/// <summary>
/// Shows the road of a run and the birds on it. First, it animates the steps that the player hasn't seen yet. Then the player
/// starts the next level from here, or sees the result of the run.
/// </summary>
[Template(ScreenNames.LavaEventProgressScreen)]
public sealed partial class LavaEventProgressScreen : BaseScreen
{
    // In seconds.
    const float FadeSeconds = 0.5f, BeforeWinScreen = 0.5f;

    readonly ILavaEventUIHelper _eventUIHelper = ServiceLocator.LavaEventUI;
    readonly ILavaEventsService _eventsService = ServiceLocator.LavaEvents;
    ILavaEventRunViewModelReadOnly? _model;
    CancellationTokenSource _cts = new();

    /// <summary>The level that the play button names and starts.</summary>
    int _nextLevel;

    // In seconds.
    public float DelayBeforeStartShowProgress { get; init; } = 0.25f;
    public float DelayBeforeShowStartStep { get; init; } = 0.5f;

    /// <summary>
    /// Whether birds have configured positions, numbers are animated, and steps show how many birds share the prize.
    /// </summary>
    bool IsDetailed => _eventsService.UseUpdateFill();

    int Prize => _eventsService.GetSourceRewardForCurrentRun().GetCoins();

    public override void Init()
    {
        _cts = CancellationTokenSource.CreateLinkedTokenSource(DisableToken);
        _eventsService.OnUserLoseRun += OnTimeout;
        _closeButton.Clicked += OnClickClose;
        _infoButton.Clicked += OnClickInfo;
        // If a gate on the road map can be opened, the player has to go home before the next level.
        _goHomeButton.Active = ServiceLocator.RoadMapService.CanUnlockNewStage();
        _goHomeButton.Clicked += OnClickClose;
        _playLevelButton.Active = !_goHomeButton.Active;
        _nextLevel = FindNextLevel();
        _playLevelButton.Clicked += OnClickPlayNextLevel;
        _playLevelButton.SetupLevelView(_nextLevel);
        RunAsync(_cts.Token).Forget();
    }

    public override void DeInit()
    {
        _eventsService.OnUserLoseRun -= OnTimeout;
        _cts.Cancel();
        base.DeInit();
    }

    /// <summary>Returns the level that is chosen on the road map, or another one if that would cost the player something.</summary>
    static int FindNextLevel()
    {
        var map = ServiceLocator.RoadMapService;
        // Starting another level than the saved one would give that up, and the quest with it.
        if (Data.Meta.HasSavedLevel)
            return map.LevelToContinue;
        var costsSomething = map.IsReplayLevel() && !map.IsReplayPaid();
        return costsSomething ? map.GetCurrentLevel() : map.GetRoadMapCurrentLevel();
    }

    /// <summary>Shows the run. After an error, the screen closes, so that the player isn't stuck in it.</summary>
    async Task RunAsync(CancellationToken token)
    {
        try
        {
            _model = _eventUIHelper.GetRunViewModel(forceUpdate: true);
            await ShowAsync(_model, token);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error(error, nameof(LavaEventProgressScreen));
            Close();
        }
    }

    async Task ShowAsync(ILavaEventRunViewModelReadOnly model, CancellationToken token)
    {
        var isFinished = model.IsRunFinished();
        _roadMap.SetFinalPrizeState(IsDetailed);
        _eventGrandPrizeInfo.SetupReward(Prize);
        var birds = Setup(model);
        _roadMap.SetPrizeInfo(index: model.TotalViewStepsCount - 1, Prize);
        await ShowOnboardingAsync(isFinished, token);
        token.ThrowIfCancellationRequested();

        var hasNewProgress = _eventUIHelper.HasNewProgress();
        if (hasNewProgress)
        {
            Log.Info($"Display progress({model.Progress.Count}; s: {_eventUIHelper.LatestSeenStepProgressIndex})");
            LetLeave(isFinished);
            await ShowAllProgressAsync(model, birds, token);
            token.ThrowIfCancellationRequested();
        }
        SetupViewRewards(model, hasNewProgress);
        SetInteractableElements(!isFinished);
        if (isFinished)
            await ShowResultAsync(model.IsWin(), token);
    }

    /// <summary>Shows the prize of a new run, and the rules if the player has never seen them.</summary>
    async Task ShowOnboardingAsync(bool isRunFinished, CancellationToken token)
    {
        var isNew = !_eventUIHelper.IsUserSeenGrandPrize;
        if (isNew)
        {
            SetInteractableElements(false);
            _roadMap.ShowGrandPrize();
        }
        // The rules of a run that is over can wait for the next one.
        if (!isRunFinished && !_eventUIHelper.IsUserSeenTutorial)
        {
            await ServiceLocator.UI.ShowAndWaitCloseAsync<LavaEventInfoScreen>(ScreenNames.LavaEventInfoScreen);
            _eventUIHelper.OnUserSeenTutorial();
        }
        if (!isNew)
            return;
        _eventUIHelper.OnUserSeenGrandPrize();
        var isCancelled = await Wait.Seconds(DelayBeforeShowStartStep, token).Quietly();
        if (isCancelled)
            return;
        await _roadMap.ShowStepAsync(0);
        LetLeave(isRunFinished);
    }

    /// <summary>
    /// Animates all steps that the player hasn't seen yet. Each of them is saved as seen when its animation has ended, so that
    /// after an interruption the next one follows.
    /// </summary>
    async Task ShowAllProgressAsync(ILavaEventRunViewModelReadOnly model, IReadOnlyList<PlayerViewSetupData> birds, CancellationToken token)
    {
        await Wait.Seconds(DelayBeforeStartShowProgress, token);
        while (_eventUIHelper.HasNewProgress() && _eventUIHelper.LatestSeenStepProgressIndex + 1 < model.Progress.Count)
        {
            var step = model.Progress[_eventUIHelper.LatestSeenStepProgressIndex + 1];
            await SetProgressAsync(model, birds, step, token);
            token.ThrowIfCancellationRequested();
            _eventsService.OnUserSeenStepProgress(step.StepIndex);
        }
    }

    async Task SetProgressAsync(
        ILavaEventRunViewModelReadOnly model, IReadOnlyList<PlayerViewSetupData> birds, ILavaEventRunProgressViewModelReadOnly step, CancellationToken token)
    {
        var remaining = model.GetRemainingParticipantIdsAtStep(step, includeUser: true);
        var eliminated = step.EliminatedParticipants;
        _stepsIndicator.Set(step.StepIndex, model.TotalViewStepsCount, immediately: !IsDetailed);
        // The real result is shown if the road has exactly the birds that take this step. A run that has reached the end of the road
        // shows it in any case, as the birds there must be the real winners.
        var hasAllBirds = birds.Count == remaining.Count + eliminated.Count;
        var hasReachedEnd = model.Progress.Count == model.TotalViewStepsCount;
        var showsResult = hasAllBirds || hasReachedEnd;
        // Otherwise, only the birds sink that were marked for it when the screen opened.
        var (staying, sinking) = showsResult ? (remaining, eliminated) : (IdsOf(isRemove: false), IdsOf(isRemove: true));
        await _roadMap.SetProgressItemAsync(
            staying, sinking, step.StepIndex, immediately: false,
            () => _participantsIndicator.Set(remaining.Count, remaining.Count + eliminated.Count, model.TotalParticipantsData.Count, immediately: !IsDetailed), token);

        string[] IdsOf(bool isRemove) => [.. birds.Where(bird => bird.IsRemove == isRemove).Select(static bird => bird.PlayerData.Id)];
    }

    /// <summary>Shows the number of birds on the current step, and the share of the prize for each of them.</summary>
    void SetupViewRewards(ILavaEventRunViewModelReadOnly model, bool hasNewProgress)
    {
        var index = Math.Clamp(_eventUIHelper.LatestSeenStepProgressIndex, 0, model.Progress.Count - 1);
        var count = model.GetRemainingParticipantIdsAtStep(model.Progress[index], includeUser: true).Count;
        _roadMap.SetPrizeState(IsDetailed, index, immediately: !hasNewProgress);
        _roadMap.SetPrizeInfo(index, LavaEventsService.ShareOf(Prize, count));
        _roadMap.SetMembersCountState(IsDetailed, index, immediately: !hasNewProgress);
        _roadMap.SetMembersCountInfo(index, count, model.TotalParticipantsData.Count);
    }

    async Task ShowResultAsync(bool isWin, CancellationToken token)
    {
        if (isWin)
            await Wait.Seconds(BeforeWinScreen, token);
        Close();
        if (isWin)
            _eventUIHelper.ShowWinScreen();
        else
            _eventUIHelper.ShowLoseScreen();
    }

    /// <summary>Shows that the run is lost. While this screen is open, that can only happen because the time is up.</summary>
    void OnTimeout(ELavaEventLoseReason reason)
    {
        // The rules may be open.
        ServiceLocator.UI.Hide(ScreenNames.LavaEventInfoScreen);
        ShowResultAsync(isWin: false, _cts.Token).Forget();
    }

    void OnClickClose()
    {
        SkipStep();
        Leave();
    }

    void OnClickPlayNextLevel()
    {
        SkipStep();
        if (!RestartElement.IsHeartMissingFor(_nextLevel))
            GoToNextLevel();
        else if (ServiceLocator.UI.IsShown(ScreenNames.HomeScreen))
            ServiceLocator.UI.Show(ScreenNames.BuyHeartPopup);
        // Otherwise the home screen follows, which offers a heart, or after a win the next level, which then needs none.
        Leave();
    }

    void OnClickInfo() => ServiceLocator.UI.Show(ScreenNames.LavaEventInfoScreen);

    /// <summary>
    /// Marks the step that is being animated as seen, so that it isn't shown again to a player who leaves meanwhile.
    /// </summary>
    void SkipStep()
    {
        var seen = _eventUIHelper.LatestSeenStepProgressIndex;
        if (_eventsService.SkipShowProgress() && _model != null && seen < _model.Progress.Count - 1)
            _eventsService.OnUserSeenStepProgress(seen + 1);
    }

    void GoToNextLevel()
    {
        Data.Meta.RoadMapData.SetCurrentLevel(_nextLevel);
        Data.Meta.ForceSkipHomeScreen = true;
        ServiceLocator.UI.Hide(ScreenNames.HomeScreen);
    }

    void Leave()
    {
        _eventUIHelper.SetShowProgress(false);
        Close();
    }

    /// <summary>
    /// Lets the player leave during the animation if the configuration allows it, unless the run is over and its result follows.
    /// </summary>
    void LetLeave(bool isRunFinished) => SetInteractableElements(!isRunFinished && _eventsService.SkipShowProgress());

    void SetInteractableElements(bool interactable)
    {
        _closeButton.Active = interactable;
        foreach (var element in _interactableElements)
        {
            Tween.EndAll(element);
            (element.Interactable, element.BlocksRays) = (interactable, interactable);
            if (interactable)
                element.TweenAlpha(1, FadeSeconds).LinkTo(element, LinkKind.EndWhenDisabled);
            else
                element.Alpha = 0;
        }
    }
}
