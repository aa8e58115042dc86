using DataStorage;

namespace Services.AssetLoader;

/// <summary>Names the groups of content that are going to be needed.</summary>
public interface IAssetsCollector
{
    IReadOnlySet<string> CollectAssets();
}

/// <summary>Those of the levels, as they are configured.</summary>
public sealed class LevelsAssetCollector : IAssetsCollector
{
    public IReadOnlySet<string> CollectAssets()
    {
        var config = Data.Configs.AssetPreloadConfig;
        return config.Levels.Select(entry => config.GetLevelsGroup(entry.Id)).Where(static group => group.Length > 0).ToHashSet();
    }
}
