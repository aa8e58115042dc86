using Engine;
using Engine.Assets;
using Kesh.Configs;

namespace PelkoCombo;

/// <summary>The combo: arrows that leave the board in quick succession. Each stage of it gives the player less time.</summary>
public sealed class ComboConfig : ConfigWithJson<ComboConfig.Data>
{
    public bool Enabled => Config.Enabled;
    public int UnlockLevel => Config.UnlockLevel;

    /// <summary>How many arrows it takes until the combo is one.</summary>
    public int MinHitsToStart => Config.MinHitsToStart;

    /// <summary>In seconds: the longest pause before that.</summary>
    public float TimeToStart => Config.TimeToStart;

    /// <summary>From the part of the time that has passed to the part of the bar that is gone.</summary>
    public Curve TimeDisplayCurve { get; init; } = Curve.Linear;

    /// <summary>How each stage looks, in order.</summary>
    public AssetReference[] StageViews { get; init; } = [];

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
