using Gameplay.LevelFeature;

namespace GameTests;

/// <summary>All kinds of features, for tests that a new kind has to pass too.</summary>
sealed class FeatureKinds : TheoryData<LevelFeatureType>
{
    public static readonly LevelFeatureType[] All = [.. Enum.GetValues<LevelFeatureType>().Where(static type => type != LevelFeatureType.None)];

    public FeatureKinds() => AddRange(All);
}
