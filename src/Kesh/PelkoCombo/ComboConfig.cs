using Engine;
using Engine.Assets;
using Kesh.Configs;

namespace PelkoCombo;

/// <summary>
/// The settings of the combo, which counts arrows that leave the board in quick succession. Each stage has its own view and its
/// own time limit.
/// </summary>
public sealed class ComboConfig : ConfigWithJson<ComboConfig.Data>
{
    ComboStage[]? _stages;

    public bool Enabled => Config.Enabled;
    public int UnlockLevel => Config.UnlockLevel;

    /// <summary>The number of arrows that start a combo.</summary>
    public int MinHitsToStart => Config.MinHitsToStart;

    /// <summary>The longest pause between two arrows until a combo has started, in seconds.</summary>
    public float TimeToStart => Config.TimeToStart;

    /// <summary>Maps the share of the time that has passed to the share of the bar that is empty.</summary>
    public Curve TimeDisplayCurve { get; init; } = Curve.Linear;

    /// <summary>The templates of the stages' views, in order.</summary>
    public AssetReference[] StageViews { get; init; } = [];

    public override void InitWithRemote(string? remoteConfig)
    {
        base.InitWithRemote(remoteConfig);
        _stages = null;
    }

    public IReadOnlyList<ComboStage> GetAllStages() => _stages ??= [.. MakeStages()];

    /// <summary>
    /// Returns the stage of a count, searched from <paramref name="startIndex"/> on. Counts beyond all stages belong to the last
    /// one.
    /// </summary>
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

    /// <summary>The share of the bar that is empty after this time.</summary>
    public float EvaluateTime(float time, float interval) => interval > 0 ? TimeDisplayCurve.Evaluate(time / interval) : 1;

    /// <summary>Converts the configured lengths of the stages to ranges. The first one starts at 0.</summary>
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

    /// <param name="Delta">The number of arrows in the stage.</param>
    /// <param name="Timeout">The longest pause between two arrows, in seconds.</param>
    public readonly record struct DataStage(int Delta, int Timeout);
}
