using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace FeaturePreview;

/// <summary>Creates the demonstration of each feature.</summary>
public static class FeatureScenarioResolver
{
    static readonly Dictionary<string, Func<LevelDto, BaseFeaturePreviewScenario>> ScenarioFactories = new()
    {
        [nameof(LevelFeatureType.Block)] = static level => new SharedPreviewScenario(level),
        [nameof(LevelFeatureType.Blade)] = static level => new SharedPreviewScenario(level),
        [nameof(LevelFeatureType.Pipe)] = static level => new SharedPreviewScenario(level),
    };

    public static BaseFeaturePreviewScenario? Resolve(string key, LevelDto levelDto) => ScenarioFactories.GetValueOrDefault(key)?.Invoke(levelDto);
}
