using DynamicDebugMenu.Elements;
using FeaturePreview;
using Gameplay.LevelFeature;

namespace Tools.Debug;

/// <summary>Which features of levels the player has been shown.</summary>
public static class TutorialsSubmenu
{
    public static void Create(DDMContext context) => Submenu.Create(context, "Tutorials", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        DDMButton.Create(context, "Reset all", FeaturesPreviewedDataManager.ClearSeenFeatures);
        foreach (var type in Enum.GetValues<LevelFeatureType>())
            if (type != LevelFeatureType.None)
                DDMCheckbox.Create(context, $"{type}", () => FeaturesPreviewedDataManager.IsCompleted(type), isOn => UpdateOption($"{type}", isOn));
    }

    /// <summary>It is stored together with the next change that the game makes.</summary>
    static void UpdateOption(string name, bool set)
    {
        var seen = FeaturesPreviewedDataManager.FeaturesPreviewed;
        if (!set)
            seen.Remove(name);
        else if (!seen.Contains(name))
            seen.Add(name);
    }
}
