using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using Services.AssetLoader;

namespace Gameplay.Sequence.StartElement;

/// <summary>Starts to download the groups of levels that will be needed. The game goes on meanwhile.</summary>
public sealed class PreloadAssetsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) =>
        GlobalServiceContainer.Get<AssetPreloadService>()!.PreloadAssets(new LevelsAssetCollector()).Forget();
}
