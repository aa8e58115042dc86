using Kesh.Configs;
using Kesh.EngineExtensions;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>The groups of levels that the game downloads while it is played.</summary>
public sealed class AssetPreloadConfig : ConfigWithJson<AssetPreloadConfig.Data>
{
    /// <summary>The asset groups that contain levels.</summary>
    public PreloadEntry[] Levels => Config.Levels;

    /// <summary>Returns the label of the asset group with this id, or an empty string if there is none.</summary>
    public string GetLevelsGroup(string id)
    {
        foreach (var entry in Levels)
            if (entry.Id == id)
                return entry.AssetGroup;
        return "";
    }

    public sealed record Data
    {
        // Existing configurations use the names "Events" and, in each entry, "Tag".
        [JsonProperty("Events")] public PreloadEntry[] Levels { get; init; } = [];
    }

    public sealed record PreloadEntry
    {
        public string Id { get; init; } = "";

        [CatalogueTag, JsonProperty("Tag")] public string AssetGroup { get; init; } = "";
    }
}
