using DataStorage;
using Engine;
using Gameplay.LevelFeature;

namespace FeaturePreview;

/// <summary>Stores the names of the features that have been demonstrated to the player.</summary>
public static class FeaturesPreviewedDataManager
{
    public static List<string> FeaturesPreviewed => Data.Meta.Tutors.FeaturesPreviewed.Value;

    public static bool IsCompleted(LevelFeatureType type) => FeaturesPreviewed.Contains($"{type}");

    public static void MarkSeen(LevelFeatureType type)
    {
        if (IsCompleted(type))
            return;
        // The developers' console shows these colours.
        Log.Info($"The feature type <color=#496fd0>{type}</color> has been marked as <color=#5BB899>seen!</color>");
        Data.Meta.Tutors.FeaturesPreviewed.Add($"{type}");
    }

    public static void ClearSeenFeatures() => Data.Meta.Tutors.FeaturesPreviewed.Clear();
}
