using Kesh.Services;

namespace LavaQuestEventUI;

/// <summary>Opens the screens of the lava quest when there is something new to show, and provides their data.</summary>
public interface ILavaEventUIHelper : IService
{
    /// <inheritdoc cref="LavaQuestEvent.ILavaEventsService.LatestSeenStepProgressIndex"/>
    int LatestSeenStepProgressIndex { get; }

    /// <summary>Whether the player has seen the rules.</summary>
    bool IsUserSeenTutorial { get; }

    /// <summary>Whether the player has seen the prize of this run.</summary>
    bool IsUserSeenGrandPrize { get; }

    /// <param name="forceUpdate">Whether to read the current state of the run, as a screen does when it opens. Otherwise the
    /// result is cached, so that all parts of the screen show the same state.</param>
    ILavaEventRunViewModelReadOnly GetRunViewModel(bool forceUpdate);

    /// <summary>Starts to watch for new invitations. Call this when the home screen has been shown.</summary>
    void OnShownLobbyScreen();

    /// <summary>Stops watching for new invitations. Call this when the home screen has been hidden.</summary>
    void OnHideLobbyScreen();

    int GetSuggestedRunStepsCount();
    void OnUserClickStartRun();
    void OnUserClickSubmitOnMatchmakingScreen();
    void OnUserClickLobbyButton();

    /// <summary>Ends the run whose result the player has seen.</summary>
    void OnUserSeenResults();

    void ShowLoseScreen();
    void ShowWinScreen();

    /// <summary>Returns whether there is a new invitation, or news of the run, that the player should see now.</summary>
    bool IsNeedToShowProgress();

    /// <summary>
    /// Opens the screen for a new invitation or news of the run, if there is any, and returns at once.
    /// <see cref="IsShowProgress"/> is true until the player has finished with that screen.
    /// </summary>
    void TryShowProgressAsync();

    /// <summary>
    /// Whether <see cref="TryShowProgressAsync"/> has opened a screen that the player hasn't finished with. The next level waits
    /// until it is false.
    /// </summary>
    bool IsShowProgress { get; }

    /// <summary>
    /// Sets <see cref="IsShowProgress"/>. The quest's screens set it to false when the player has finished with them.
    /// </summary>
    void SetShowProgress(bool value);

    void OnUserSeenTutorial();

    /// <summary>Returns whether the run has steps that the player hasn't seen yet.</summary>
    bool HasNewProgress();

    bool IsSuggestScreenCanBeClosed();
    void OnUserSeenGrandPrize();
}

/// <summary>The actions that open the quest's screens. They don't wait until a screen is closed.</summary>
public sealed record LavaEventScreenManagementActions(
    Action ShowSuggestScreen, Action ShowMatchmakingScreen, Action ShowMainScreen, Action ShowLoseScreen, Action ShowWinScreen);
