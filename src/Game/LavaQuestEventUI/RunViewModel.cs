using LavaQuestEvent;
using Services.Profile;

namespace LavaQuestEventUI;

/// <summary>A stone on the way; number 0 is the bank.</summary>
public interface ILavaEventRunProgressViewModelReadOnly
{
    int StepIndex { get; }

    /// <summary>Who didn't reach it.</summary>
    IReadOnlyList<string> EliminatedParticipants { get; }
}

/// <summary>A run as its screens show it: the player is one of those who take part.</summary>
public interface ILavaEventRunViewModelReadOnly
{
    /// <summary>The stones that have been reached so far.</summary>
    IReadOnlyList<ILavaEventRunProgressViewModelReadOnly> Progress { get; }

    /// <summary>By their id, the player last.</summary>
    IReadOnlyDictionary<string, IPlayerViewData> TotalParticipantsData { get; }

    /// <summary>With the bank.</summary>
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
