namespace Gameplay.LevelFeature;

/// <summary>The counter of a block, which disappears at 0.</summary>
public sealed class BlockFeatureData
{
    /// <summary>The number of arrows that the block takes in total.</summary>
    public int Value { get; set; }

    /// <summary>The number of arrows that the block still takes.</summary>
    public int CurrentValue { get; set; }
}
