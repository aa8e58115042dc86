using Engine;
using Engine.Assets;
using Kesh.Configs;

namespace PelkoCombo;

/// <summary>The combo: arrows that leave the board in quick succession. Each stage has a look and a longest pause of its own.</summary>
public sealed class ComboConfig : ConfigWithJson<ComboConfig.Data>
{
    ComboStage[]? _stages;

    public bool Enabled => Config.Enabled;
    public int UnlockLevel => Config.UnlockLevel;

    /// <summary>How many arrows it takes to start a combo.</summary>
    public int MinHitsToStart => Config.MinHitsToStart;

    /// <summary>In seconds: the longest pause until it has started.</summary>
    public float TimeToStart => Config.TimeToStart;

    /// <summary>Maps the share of the time that has passed to the share of the bar that is gone.</summary>
    public Curve TimeDisplayCurve { get; init; } = Curve.Linear;

    /// <summary>How each stage looks, in order.</summary>
    public AssetReference[] StageViews { get; init; } = [];

    public override void InitWithRemote(string? remoteConfig)
    {
        base.InitWithRemote(remoteConfig);
        _stages = null;
    }

    public IReadOnlyList<ComboStage> GetAllStages() => _stages ??= [.. MakeStages()];

    /// <summary>The stage of a count, not below <paramref name="startIndex"/>. Higher counts than any stage has belong to the last one.</summary>
    public (int Index, ComboStage Stage) GetStage(int comboValue, int startIndex)
    {
        var stages = GetAllStages();
        if (stages.Count == 0)
            return default;
        var index = Math.Clamp(startIndex, 0, stages.Count - 1);
        while (index < stages.Count - 1 && !stages[index].Contains(comboValue))
            index++;
        return (index, stages[index]);
    }

    /// <summary>The share of the bar that is gone after this time.</summary>
    public float EvaluateTime(float time, float interval) => interval > 0 ? TimeDisplayCurve.Evaluate(time / interval) : 1;

    /// <summary>The first one begins with a count of 0.</summary>
    IEnumerable<ComboStage> MakeStages()
    {
        var before = 0;
        foreach (var (index, stage) in Config.Stages.Index())
        {
            yield return new(index == 0 ? 0 : before + 1, before + stage.Delta, stage.Timeout);
            before += stage.Delta;
        }
    }

    public sealed record Data
    {
        public bool Enabled { get; init; }
        public int UnlockLevel { get; init; }
        public int MinHitsToStart { get; init; }
        public float TimeToStart { get; init; }
        public DataStage[] Stages { get; init; } = [];
    }

    /// <param name="Delta">How many arrows the stage lasts.</param>
    /// <param name="Timeout">In seconds: the longest pause in it.</param>
    public readonly record struct DataStage(int Delta, int Timeout);
}
