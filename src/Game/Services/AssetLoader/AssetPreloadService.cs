using Engine;
using Kesh.Services;

namespace Services.AssetLoader;

/// <summary>
/// Checks which groups of content are available. All content is installed with the game, so these are all groups in the
/// catalogue, and nothing has to be downloaded.
/// </summary>
public sealed class AssetPreloadService : IService
{
    /// <summary>Also true for an empty name: content without a group is always loaded.</summary>
    public bool IsAssetGroupLoaded(string group) => group.Length == 0 || App.Current.Catalogue.KeysOf(group).Count > 0;

    /// <summary>Logs an error for each of the groups that is missing.</summary>
    public void PreloadAssets(IAssetsCollector collector)
    {
        foreach (var group in collector.CollectAssets())
            if (!IsAssetGroupLoaded(group))
                Log.Error($"No locations found for \"{group}\"");
    }
}
