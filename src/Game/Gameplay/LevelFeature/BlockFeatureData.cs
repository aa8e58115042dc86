namespace Gameplay.LevelFeature;

/// <summary>How long a block lasts.</summary>
public sealed class BlockFeatureData
{
    /// <summary>How many arrows it took at first.</summary>
    public int Value { get; set; }

    /// <summary>How many it still takes.</summary>
    public int CurrentValue { get; set; }
}
