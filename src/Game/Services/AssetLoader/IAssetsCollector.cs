using DataStorage;

namespace Services.AssetLoader;

/// <summary>Collects the names of the content groups that will be needed.</summary>
public interface IAssetsCollector
{
    IReadOnlySet<string> CollectAssets();
}

/// <summary>Collects the content groups of the configured levels.</summary>
public sealed class LevelsAssetCollector : IAssetsCollector
{
    public IReadOnlySet<string> CollectAssets()
    {
        var config = Data.Configs.AssetPreloadConfig;
        return config.Levels.Select(entry => config.GetLevelsGroup(entry.Id)).Where(static group => group.Length > 0).ToHashSet();
    }
}
