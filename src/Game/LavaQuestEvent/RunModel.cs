namespace LavaQuestEvent;

public interface ILavaEventRunModelReadOnly
{
    string EventId { get; }

    /// <summary>The index of this run among the runs of the event.</summary>
    int SelectedRunIndex { get; }

    DateTime StartedAt { get; }
    DateTime TimeoutAt { get; }

    /// <summary>The ids of all birds that started the run, without the player's.</summary>
    IReadOnlyList<string> TotalBots { get; }

    /// <summary>The ids of the birds that are still in the run, in the order of <see cref="TotalBots"/>.</summary>
    IReadOnlyList<string> AllRemainingBots { get; }

    /// <summary>The number of steps that have been taken.</summary>
    int CurrentStepIndex { get; }

    IReadOnlyList<IStepProgressReadOnly> ProgressByStep { get; }
    ELavaRunFinishReason FinishState { get; }

    /// <summary>Why the run was lost. It has no meaning for other runs.</summary>
    ELavaEventLoseReason LoseReason { get; }
}

public interface ILavaEventRunModel : ILavaEventRunModelReadOnly
{
    void MoveStep(IReadOnlyList<string> eliminatedBots);
    void OnFinished(ELavaRunFinishReason reason);
}

public interface IStepProgressReadOnly
{
    /// <summary>The ids of the birds that failed the step.</summary>
    IReadOnlyList<string> EliminatedBots { get; }
}

/// <summary>The state of a run: its time limit, the birds that take part, and the steps that have been taken.</summary>
public sealed class RunModel(
    string eventId, int selectedRunIndex, DateTime startedAt, DateTime timeoutAt,
    IEnumerable<string> totalBots, IEnumerable<string> remainingBots, IEnumerable<RunModel.StepProgress> progress) : ILavaEventRunModel
{
    readonly List<string> _allRemainingBots = [.. remainingBots];
    readonly List<StepProgress> _progressByStep = [.. progress];

    public string EventId => eventId;
    public int SelectedRunIndex => selectedRunIndex;
    public DateTime StartedAt => startedAt;
    public DateTime TimeoutAt => timeoutAt;
    public IReadOnlyList<string> TotalBots { get; } = [.. totalBots];
    public IReadOnlyList<string> AllRemainingBots => _allRemainingBots;
    public int CurrentStepIndex => _progressByStep.Count;
    public IReadOnlyList<IStepProgressReadOnly> ProgressByStep => _progressByStep;
    public ELavaRunFinishReason FinishState { get; set; }
    public ELavaEventLoseReason LoseReason { get; set; }

    public void MoveStep(IReadOnlyList<string> eliminatedBots)
    {
        string[] eliminated = [.. eliminatedBots];
        _allRemainingBots.RemoveAll(eliminated.Contains);
        _progressByStep.Add(new(eliminated));
    }

    public void OnFinished(ELavaRunFinishReason reason) => FinishState = reason;

    public sealed record StepProgress(IReadOnlyList<string> EliminatedBots) : IStepProgressReadOnly;
}
