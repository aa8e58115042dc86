using System.Diagnostics.CodeAnalysis;
using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The previews of new features: small levels that play by themselves.</summary>
public sealed class FeaturePreviewConfig : ConfigWithJson<FeaturePreviewConfig.Data>
{
    public bool Enabled => Config.Enabled;

    /// <summary>The delay before the first arrow, in seconds.</summary>
    public float DelayBeforeSimulationStart => Config.DelayBeforeSimulationStart;

    /// <summary>The delay between two arrows, in seconds.</summary>
    public float DelayBetweenRiruvu => Config.DelayBetweenRiruvu;

    /// <summary>Finds the preview of a feature. Returns false if there is none, or if it has no level.</summary>
    public bool TryResolve(string? featureKey, [NotNullWhen(true)] out FeaturePreviewPair? pair)
    {
        pair = string.IsNullOrWhiteSpace(featureKey) ? null : Array.Find(Config.FeaturePreviewPairs, preview => preview.FeatureKey == featureKey);
        if (string.IsNullOrWhiteSpace(pair?.FeatureLevelName))
            pair = null;
        return pair != null;
    }

    public sealed record Data
    {
        public bool Enabled { get; init; }
        [Limits(0, 10)] public float DelayBeforeSimulationStart { get; init; } = 0.8f;
        [Limits(0.1, 10)] public float DelayBetweenRiruvu { get; init; } = 0.6f;
        public FeaturePreviewPair[] FeaturePreviewPairs { get; init; } = [];
    }

    public sealed record FeaturePreviewPair
    {
        [RefersTo("feature")] public string FeatureKey { get; init; } = "";
        [RefersTo("level")] public string FeatureLevelName { get; init; } = "";
        [TextKey] public string Title { get; init; } = "";
        [TextKey] public string Description { get; init; } = "";
    }
}
