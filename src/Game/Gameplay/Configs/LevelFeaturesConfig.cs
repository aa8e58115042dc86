using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The rules of the features on the board.</summary>
public sealed class LevelFeaturesConfig : ConfigWithJson<LevelFeaturesConfig.Data>
{
    public BlockFeatureData? BlockFeature => Config.BlockFeature;

    public sealed record Data
    {
        public BlockFeatureData? BlockFeature { get; init; }
    }

    public sealed record BlockFeatureData
    {
        public MoveConsumeMode MoveConsumeMode { get; init; }
    }

    /// <summary>The event that makes a block count down: an arrow's first tap, or only an arrow that leaves the board.</summary>
    public enum MoveConsumeMode { FirstInteractionPerArrow, SuccessOnly }
}
