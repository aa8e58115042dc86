using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using Services.AssetLoader;

namespace Gameplay.Sequence.StartElement;

/// <summary>Starts to preload the assets of the levels, without waiting for them.</summary>
public sealed class PreloadAssetsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) =>
        GlobalServiceContainer.Get<AssetPreloadService>()!.PreloadAssets(new LevelsAssetCollector());
}
