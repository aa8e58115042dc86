using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using Services.AssetLoader;

namespace Gameplay.Sequence.StartElement;

/// <summary>Logs an error for each asset group of levels that is missing.</summary>
public sealed class PreloadAssetsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) =>
        GlobalServiceContainer.Get<AssetPreloadService>()!.PreloadAssets(new LevelsAssetCollector());
}
