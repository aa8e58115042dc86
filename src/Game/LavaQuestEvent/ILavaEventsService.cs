using Infrastructure.Purchase;
using Kesh.Services;

namespace LavaQuestEvent;

public enum ELavaRunFinishReason { None, Win, Lose }

public enum ELavaEventLoseReason { LoseLevel, Timeout }

/// <summary>
/// The lava quest: an invitation, and the run that follows from it. Each level that the player wins is a step; after the last
/// one they share the prize with the birds that are left. A lost level ends the run, and so does the clock.
/// </summary>
public interface ILavaEventsService : IService
{
    /// <summary>The last step that the player has watched.</summary>
    int LatestSeenStepProgressIndex { get; }

    /// <summary>A run that is neither won nor lost.</summary>
    bool IsHasInProgressRun { get; }

    /// <summary>The player's run, until they have seen how it ended.</summary>
    ILavaEventRunModelReadOnly? RunModel { get; }

    /// <summary>The invitation that waits for an answer. There is none during a run.</summary>
    ISuggestedLavaEventModelReadOnly? SuggestedRunModel { get; }

    IFeatureDataReadOnly FeatureData { get; }

    /// <summary>With the event's id.</summary>
    event Action<string>? OnSuggestedRun;

    /// <summary>The invitation has ended without a run.</summary>
    event Action<string>? OnClosedSuggestRun;

    event Action? OnUserStartRun;
    event Action<ELavaEventLoseReason>? OnUserLoseRun;
    event Action? OnUserWinRun;

    /// <summary>The player has seen how the run ended, and it is gone.</summary>
    event Action? OnAppliedResults;

    event Action? OnUserSeenProgress;

    /// <summary>The player takes the invitation. Without one nothing starts.</summary>
    void StartRun();

    int GetStepsCountFor(string eventId, int selectedRunIndex);

    /// <summary>Ends a finished run for good.</summary>
    void ApproveFinishedRun();

    /// <summary>The whole prize.</summary>
    RewardPack GetSourceRewardForCurrentRun();

    /// <summary>What each bird that is left gets, the player's own included if they have won.</summary>
    /// <exception cref="InvalidOperationException">The run isn't over.</exception>
    RewardPack GetFinishRewardForCurrentRun();

    EventConfig GetEventConfig(string eventId);
    void OnUserSeenStepProgress(int stepIndex);

    /// <inheritdoc cref="LavaEventConfigsData.UseUpdateFill"/>
    bool UseUpdateFill();

    /// <inheritdoc cref="LavaEventConfigsData.SkipShowProgress"/>
    bool SkipShowProgress();
}
