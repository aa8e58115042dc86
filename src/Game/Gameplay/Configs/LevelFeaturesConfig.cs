using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>How the features of a level count.</summary>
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

    /// <summary>What makes a block count down: the first tap on each arrow, or only an arrow that gets away.</summary>
    public enum MoveConsumeMode { FirstInteractionPerArrow, SuccessOnly }
}
