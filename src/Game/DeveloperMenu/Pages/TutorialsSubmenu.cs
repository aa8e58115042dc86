using DataStorage;
using DynamicDebugMenu.Elements;
using FeaturePreview;
using Gameplay.LevelFeature;

namespace Tools.Debug;

/// <summary>The menu page that switches tutorials off, and sets which level features count as already shown to the player.</summary>
public static class TutorialsSubmenu
{
    public static void Create(DDMContext context) => Submenu.Create(context, "Tutorials", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        var isOff = Data.Debug.DisableTutorial;
        DDMCheckbox.Create(context, "Disable Tutorial", isOff.Value, value => isOff.Value = value);
        DDMButton.Create(context, "Reset all", FeaturesPreviewedDataManager.ClearSeenFeatures);
        foreach (var type in Enum.GetValues<LevelFeatureType>())
            if (type != LevelFeatureType.None)
                DDMCheckbox.Create(context, $"{type}", () => FeaturesPreviewedDataManager.IsCompleted(type), isOn => UpdateOption($"{type}", isOn));
    }

    /// <summary>Marks a feature as shown or not. The change is saved with the next one that the game makes.</summary>
    static void UpdateOption(string name, bool set)
    {
        var seen = FeaturesPreviewedDataManager.FeaturesPreviewed;
        if (!set)
            seen.Remove(name);
        else if (!seen.Contains(name))
            seen.Add(name);
    }
}
