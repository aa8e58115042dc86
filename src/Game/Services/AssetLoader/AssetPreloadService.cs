using Engine;
using Kesh.Services;

namespace Services.AssetLoader;

/// <summary>
/// Knows which groups of content are there. All of it comes with the game, so that is every group that the catalogue knows,
/// and none has to be fetched.
/// </summary>
public sealed class AssetPreloadService : IService
{
    /// <summary>What belongs to no group is there too.</summary>
    public bool IsAssetGroupLoaded(string group) => group.Length == 0 || App.Current.Catalogue.KeysOf(group).Count > 0;

    /// <summary>Tells which of the groups are missing.</summary>
    public void PreloadAssets(IAssetsCollector collector)
    {
        foreach (var group in collector.CollectAssets())
            if (!IsAssetGroupLoaded(group))
                Log.Error($"No locations found for \"{group}\"");
    }
}
