using LavaQuestEvent;
using Services.Profile;

namespace LavaQuestEventUI;

/// <summary>A step that has been reached. The step with index 0 is the bank of the lava, where all participants start.</summary>
public interface ILavaEventRunProgressViewModelReadOnly
{
    int StepIndex { get; }

    /// <summary>The ids of the participants that missed this step.</summary>
    IReadOnlyList<string> EliminatedParticipants { get; }
}

/// <summary>The data of a run for its screens. The player is one of the participants.</summary>
public interface ILavaEventRunViewModelReadOnly
{
    /// <summary>The steps that have been reached so far, beginning with the bank.</summary>
    IReadOnlyList<ILavaEventRunProgressViewModelReadOnly> Progress { get; }

    /// <summary>All participants by their id, the player last.</summary>
    IReadOnlyDictionary<string, IPlayerViewData> TotalParticipantsData { get; }

    /// <summary>The number of steps, including the bank.</summary>
    int TotalViewStepsCount { get; }

    IReadOnlyList<IPlayerViewData> GetRemainingParticipantsViewDataAtStep(ILavaEventRunProgressViewModelReadOnly stepProgressView, bool includeUser);
    IReadOnlyList<string> GetRemainingParticipantIdsAtStep(ILavaEventRunProgressViewModelReadOnly stepProgressView, bool includeUser);
    bool IsRunFinished();
    bool IsWin();
}

public sealed record StepProgressViewViewModel(int StepIndex, IReadOnlyList<string> EliminatedParticipants) : ILavaEventRunProgressViewModelReadOnly
{
    public const int START_STEP_INDEX = 0;
}

/// <inheritdoc cref="ILavaEventRunViewModelReadOnly"/>
public sealed class RunViewModel(
    int totalViewStepsCount, ELavaRunFinishReason finishReason, IReadOnlyList<ILavaEventRunProgressViewModelReadOnly> progress,
    IReadOnlyDictionary<string, IPlayerViewData> totalParticipantsData) : ILavaEventRunViewModelReadOnly
{
    public IReadOnlyList<ILavaEventRunProgressViewModelReadOnly> Progress => progress;
    public IReadOnlyDictionary<string, IPlayerViewData> TotalParticipantsData => totalParticipantsData;
    public int TotalViewStepsCount => totalViewStepsCount;

    public IReadOnlyList<IPlayerViewData> GetRemainingParticipantsViewDataAtStep(ILavaEventRunProgressViewModelReadOnly stepProgressView, bool includeUser)
    {
        var eliminated = CollectEliminatedUntil(stepProgressView.StepIndex);
        if (!includeUser)
            eliminated.Add(UserViewData.USER_ID);
        return [.. totalParticipantsData.Values.Where(participant => !eliminated.Contains(participant.Id))];
    }

    public IReadOnlyList<string> GetRemainingParticipantIdsAtStep(ILavaEventRunProgressViewModelReadOnly stepProgressView, bool includeUser) =>
        [.. GetRemainingParticipantsViewDataAtStep(stepProgressView, includeUser).Select(static participant => participant.Id)];

    public bool IsRunFinished() => finishReason != ELavaRunFinishReason.None;
    public bool IsWin() => finishReason == ELavaRunFinishReason.Win;

    HashSet<string> CollectEliminatedUntil(int stepIndex) => [.. progress.Take(stepIndex + 1).SelectMany(static step => step.EliminatedParticipants)];
}
