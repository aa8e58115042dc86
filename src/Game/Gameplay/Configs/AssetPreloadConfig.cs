using Kesh.Configs;
using Kesh.EngineExtensions;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>Groups of the catalogue that are fetched before they are needed.</summary>
public sealed class AssetPreloadConfig : ConfigWithJson<AssetPreloadConfig.Data>
{
    public PreloadEntry[] Levels => Config.Levels;

    /// <summary>The catalogue's label; empty when there is no such entry.</summary>
    public string GetLevelsGroup(string id)
    {
        foreach (var entry in Levels)
            if (entry.Id == id)
                return entry.AssetGroup;
        return "";
    }

    public sealed record Data
    {
        [JsonProperty("Events")] public PreloadEntry[] Levels { get; init; } = [];
    }

    public sealed record PreloadEntry
    {
        public string Id { get; init; } = "";

        [CatalogueTag, JsonProperty("Tag")] public string AssetGroup { get; init; } = "";
    }
}
