using Kesh.Services;

namespace LavaQuestEventUI;

/// <summary>Opens the lava quest's screens when there is news for the player, and tells them what they show.</summary>
public interface ILavaEventUIHelper : IService
{
    int LatestSeenStepProgressIndex { get; }

    /// <summary>The player has read the rules.</summary>
    bool IsUserSeenTutorial { get; }

    /// <summary>The player has been shown the prize of this run.</summary>
    bool IsUserSeenGrandPrize { get; }

    /// <summary>One of the screens is open, and the next level waits for it.</summary>
    bool IsShowProgress { get; }

    /// <param name="forceUpdate">Reads the run anew, as a screen does when it opens. Its parts then show the same state.</param>
    ILavaEventRunViewModelReadOnly GetRunViewModel(bool forceUpdate);

    // The home screen is there, or gone.
    void OnShownLobbyScreen();
    void OnHideLobbyScreen();

    int GetSuggestedRunStepsCount();
    void OnUserClickStartRun();
    void OnUserClickSubmitOnMatchmakingScreen();
    void OnUserClickLobbyButton();
    void OnUserSeenResults();
    void ShowLoseScreen();
    void ShowWinScreen();

    /// <summary>Opens what is due. <see cref="IsShowProgress"/> tells when the player is through with it.</summary>
    void TryShowProgressAsync();

    void OnUserSeenTutorial();

    /// <summary>There is something that the player should see before anything else.</summary>
    bool IsNeedToShowProgress();

    /// <summary>The run has come further than the player has watched.</summary>
    bool HasNewProgress();

    bool IsSuggestScreenCanBeClosed();
    void OnUserSeenGrandPrize();
    void SetShowProgress(bool value);
}

/// <summary>Opens the quest's screens, without waiting for them.</summary>
public sealed record LavaEventScreenManagementActions(
    Action ShowSuggestScreen, Action ShowMatchmakingScreen, Action ShowMainScreen, Action ShowLoseScreen, Action ShowWinScreen);
