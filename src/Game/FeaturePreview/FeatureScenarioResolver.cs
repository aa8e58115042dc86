using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace FeaturePreview;

/// <summary>Knows how each feature is demonstrated.</summary>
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
