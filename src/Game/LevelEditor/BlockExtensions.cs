using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace LevelEditor;

public static class BlockExtensions
{
    public static bool IsBlock(this LevelFeatureDto feature) => feature.FeatureType == LevelFeatureType.Block;

    /// <summary>Returns how many arrows must leave or bump before the block disappears; 0 for other features.</summary>
    public static int GetCount(this LevelFeatureDto feature) => feature.IsBlock() ? feature.ParseData<BlockFeatureData>().CurrentValue : 0;

    /// <summary>Returns a copy of the block that disappears after this number of arrows has left or bumped.</summary>
    public static LevelFeatureDto WithCount(this LevelFeatureDto block, int count) =>
        new() { Index = block.Index, FeatureType = LevelFeatureType.Block, FeatureData = new BlockFeatureData { Value = count, CurrentValue = count } };
}
