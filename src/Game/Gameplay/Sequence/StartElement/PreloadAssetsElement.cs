using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using Services.AssetLoader;

namespace Gameplay.Sequence.StartElement;

/// <summary>Has the levels' content fetched. Nobody waits for it.</summary>
public sealed class PreloadAssetsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) =>
        GlobalServiceContainer.Get<AssetPreloadService>()!.PreloadAssets(new LevelsAssetCollector());
}
