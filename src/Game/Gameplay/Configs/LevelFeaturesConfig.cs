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

    /// <summary>The arrows that a block counts: all that are tapped, or only those that leave the board with their first tap.</summary>
    public enum MoveConsumeMode { FirstInteractionPerArrow, SuccessOnly }
}
