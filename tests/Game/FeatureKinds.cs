using Gameplay.LevelFeature;

namespace GameTests;

/// <summary>All types of level features, so that tests also run for new ones.</summary>
sealed class FeatureKinds : TheoryData<LevelFeatureType>
{
    public static readonly LevelFeatureType[] All = [.. Enum.GetValues<LevelFeatureType>().Where(static type => type != LevelFeatureType.None)];

    public FeatureKinds() => AddRange(All);
}
