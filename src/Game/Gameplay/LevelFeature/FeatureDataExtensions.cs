using Infrastructure.JsonLevel;
using Newtonsoft.Json.Linq;

namespace Gameplay.LevelFeature;

/// <summary>Converts the data that a level has for a feature to the data class of the feature's type.</summary>
public static class FeatureDataExtensions
{
    public static T ParseData<T>(this LevelFeatureDto feature) => ParseData<T>(feature.FeatureData);

    public static T ParseData<T>(this LevelFeatureModel model) => ParseData<T>(model.Data);

    public static T ParseData<T>(object? data) =>
        (data as JObject ?? JObject.FromObject(data ?? throw new ArgumentNullException(nameof(data)))).ToObject<T>()!;
}
