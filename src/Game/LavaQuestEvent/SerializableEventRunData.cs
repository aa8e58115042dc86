using Kesh.Configs;

namespace LavaQuestEvent;

/// <summary>A run in the form in which it is stored.</summary>
public sealed class SerializableEventRunData
{
    public string Id { get; init; } = "";
    public int SelectedRunIndex { get; init; }
    public DateTimeValue StartedAt { get; init; } = DateTimeValue.Empty;
    public DateTimeValue TimeoutAt { get; init; } = DateTimeValue.Empty;
    public string[] TotalBots { get; init; } = [];
    public string[] AllRemainingBots { get; init; } = [];
    public SerializableStepProgress[] Progress { get; init; } = [];
    public ELavaRunFinishReason FinishReason { get; init; }
    public ELavaEventLoseReason LoseReason { get; init; }

    public static SerializableEventRunData GetSerializable(ILavaEventRunModelReadOnly run) => new()
    {
        Id = run.EventId,
        SelectedRunIndex = run.SelectedRunIndex,
        StartedAt = new(run.StartedAt),
        TimeoutAt = new(run.TimeoutAt),
        TotalBots = [.. run.TotalBots],
        AllRemainingBots = [.. run.AllRemainingBots],
        Progress = [.. run.ProgressByStep.Select(GetSerializableStepProgress)],
        FinishReason = run.FinishState,
        LoseReason = run.LoseReason,
    };

    public RunModel GetModel() => new(Id, SelectedRunIndex, StartedAt.AsLocalTime(), TimeoutAt.AsLocalTime(), TotalBots, AllRemainingBots, GetProgressByStepModel())
    {
        FinishState = FinishReason,
        LoseReason = LoseReason,
    };

    static SerializableStepProgress GetSerializableStepProgress(IStepProgressReadOnly step) => new([.. step.EliminatedBots]);

    IEnumerable<RunModel.StepProgress> GetProgressByStepModel() => Progress.Select(static step => new RunModel.StepProgress(step.EliminatedBots));
}

public sealed record SerializableStepProgress(string[] EliminatedBots);
