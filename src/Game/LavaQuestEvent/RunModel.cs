namespace LavaQuestEvent;

public interface ILavaEventRunModelReadOnly
{
    string EventId { get; }

    /// <summary>Which of the event's runs it is.</summary>
    int SelectedRunIndex { get; }

    DateTime StartedAt { get; }
    DateTime TimeoutAt { get; }

    /// <summary>All birds that have started, without the player.</summary>
    IReadOnlyList<string> TotalBots { get; }

    /// <summary>Those still there, in the same order.</summary>
    IReadOnlyList<string> AllRemainingBots { get; }

    /// <summary>How many steps have been taken.</summary>
    int CurrentStepIndex { get; }

    IReadOnlyList<IStepProgressReadOnly> ProgressByStep { get; }
    ELavaRunFinishReason FinishState { get; }

    /// <summary>Only of meaning for a lost run.</summary>
    ELavaEventLoseReason LoseReason { get; }
}

public interface ILavaEventRunModel : ILavaEventRunModelReadOnly
{
    void MoveStep(IReadOnlyList<string> eliminatedBots);
    void OnFinished(ELavaRunFinishReason reason);
}

public interface IStepProgressReadOnly
{
    /// <summary>Who didn't get over the step.</summary>
    IReadOnlyList<string> EliminatedBots { get; }
}

/// <summary>The player's way over the lava, and the birds on it.</summary>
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
