using Engine;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace LevelEditor.Validator.Feature;

public static class SimFeatureFactory
{
    public static ILevelFeatureSim Create(LevelFeatureDto feature, int gridWidth) =>
        Create(feature.FeatureType, SaveUtility.IndexToTile(feature.Index, gridWidth), feature.FeatureData);

    /// <exception cref="NotSupportedException">The simulation doesn't support this type of feature.</exception>
    public static ILevelFeatureSim Create(LevelFeatureType type, Cell pos, object? data) => type switch
    {
        LevelFeatureType.Pipe => new PipeFeatureSim(pos, FeatureDataExtensions.ParseData<PipeFeatureData>(data).RotationType),
        LevelFeatureType.Blade => new BladeFeatureSim(pos),
        LevelFeatureType.Block => new BlockFeatureSim(pos, FeatureDataExtensions.ParseData<BlockFeatureData>(data).CurrentValue),
        _ => throw new NotSupportedException($"Unknown feature type {type}"),
    };
}
