using DataStorage;
using Engine;
using Gameplay.Configs;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Popups;
using UI.Screens;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Shows the demonstration of each feature in the first level that has it.</summary>
public sealed class FeaturePreviewElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var level = ServiceLocator.BrannockGameLevel;
        level.BlockCamera(true);
        if (Data.Configs.FeaturePreviewConfig.Enabled)
            foreach (var type in ServiceLocator.LevelFeatureController.GetCurrentFeatureTypes())
                if (!FeaturesPreviewedDataManager.IsCompleted(type))
                    await RunFeaturePreview(type);
        level.BlockCamera(false);
    }

    /// <summary>
    /// Shows a demonstration. If this fails, the level starts without it, and the next level with the feature tries again.
    /// </summary>
    static async Task RunFeaturePreview(LevelFeatureType type)
    {
        try
        {
            if (LoadLevelData($"{type}") is not var (pair, level))
                return;
            if (FeatureScenarioResolver.Resolve(pair.FeatureKey, level) is not { } scenario)
                return;
            // Otherwise, the board behind the popup would be empty.
            ServiceLocator.BrannockGameLevel.ShowArrows();
            await ServiceLocator.UI.ShowAndWaitCloseAsync<FeaturePreviewPopup>(ScreenNames.FeaturePreviewPopup, popup => popup.Show(scenario, pair));
            FeaturesPreviewedDataManager.MarkSeen(type);
        }
        catch (Exception error)
        {
            Log.Error(error, $"The preview of {type}");
            ServiceLocator.UI.Hide(ScreenNames.FeaturePreviewPopup);
        }
    }

    static (FeaturePreviewConfig.FeaturePreviewPair Pair, LevelDto Level)? LoadLevelData(string key)
    {
        if (!Data.Configs.FeaturePreviewConfig.TryResolve(key, out var pair))
            return Fail($"Unable to resolve preview level name for key: {key}");
        var handle = LevelService.PreloadLevel(pair.FeatureLevelName);
        var (isLoaded, json) = (handle.Succeeded, handle.Result?.Get<JsonGameLevelData>()?.jsonString);
        LevelService.ReleaseLevel(handle);
        if (!isLoaded)
            return Fail($"Unable to preload level: {pair.FeatureLevelName}, handle is not succeeded");
        if (string.IsNullOrWhiteSpace(json))
            return Fail($"Unable to locate Json Game Level Data Component for: {key}, Preview Level: {pair.FeatureLevelName}");
        return (pair, LevelFile.Read(pair.FeatureLevelName, json));

        static (FeaturePreviewConfig.FeaturePreviewPair, LevelDto)? Fail(string text)
        {
            Log.Error(text);
            return null;
        }
    }
}
