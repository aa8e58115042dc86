using Infrastructure.Purchase;
using Kesh.Services;

namespace LavaQuestEvent;

public enum ELavaRunFinishReason { None, Win, Lose }

public enum ELavaEventLoseReason { LoseLevel, Timeout }

/// <summary>
/// Manages the lava quest: an invitation, and the run that starts when the player accepts it. Each won level is a step. After the
/// last step, the player shares the prize with the remaining birds. A lost level or a timeout ends the run.
/// </summary>
public interface ILavaEventsService : IService
{
    /// <summary>The index of the last step that the player has seen on the progress screen.</summary>
    int LatestSeenStepProgressIndex { get; }

    /// <summary>Whether there is a run that is neither won nor lost yet.</summary>
    bool IsHasInProgressRun { get; }

    /// <summary>Whether losing the level in progress also loses the run. It doesn't if the level was already lost when the run began.</summary>
    bool IsRunAtStake { get; }

    /// <summary>The player's run; null if there is none. A finished run stays until the player has seen its result.</summary>
    ILavaEventRunModelReadOnly? RunModel { get; }

    /// <summary>The invitation that the player can accept; null if there is none, as during a run.</summary>
    ISuggestedLavaEventModelReadOnly? SuggestedRunModel { get; }

    IFeatureDataReadOnly FeatureData { get; }

    /// <summary>Raised with the event's id when the player is invited to a run.</summary>
    event Action<string>? OnSuggestedRun;

    /// <summary>Raised with the event's id when the invitation has ended without a run.</summary>
    event Action<string>? OnClosedSuggestRun;

    event Action? OnUserStartRun;
    event Action<ELavaEventLoseReason>? OnUserLoseRun;
    event Action? OnUserWinRun;

    /// <summary>Raised when the player has seen the result of the run, and the run has been removed.</summary>
    event Action? OnAppliedResults;

    event Action? OnUserSeenProgress;

    /// <summary>Returns when an invitation closes. That can be before its event ends, as a run needs some time.</summary>
    DateTime GetClosingTime(ISuggestedLavaEventModelReadOnly suggestion);

    /// <summary>Accepts the invitation and starts its run. Does nothing without an invitation.</summary>
    void StartRun();

    /// <summary>Returns the number of steps of one of the runs that are configured for an event.</summary>
    int GetStepsCountFor(string eventId, int selectedRunIndex);

    /// <summary>Removes a finished run after the player has seen its result.</summary>
    void ApproveFinishedRun();

    /// <summary>Returns the whole prize, before it is shared.</summary>
    RewardPack GetSourceRewardForCurrentRun();

    /// <summary>
    /// Returns the share of the prize for each remaining bird. The player's own bird counts only if the run was won.
    /// </summary>
    /// <exception cref="InvalidOperationException">The run isn't over.</exception>
    RewardPack GetFinishRewardForCurrentRun();

    EventConfig GetEventConfig(string eventId);
    void OnUserSeenStepProgress(int stepIndex);

    /// <inheritdoc cref="LavaEventConfigsData.UseUpdateFill"/>
    bool UseUpdateFill();

    /// <inheritdoc cref="LavaEventConfigsData.SkipShowProgress"/>
    bool SkipShowProgress();
}
