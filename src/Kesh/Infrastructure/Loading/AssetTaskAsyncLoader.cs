using Engine;
using Engine.Assets;

namespace Kesh.Infrastructure.Loading;

/// <summary>Loads an asset on demand.</summary>
public interface IAssetTaskAsyncLoader
{
    /// <summary>The progress from 0 to 1.</summary>
    float PercentComplete { get; }

    Task Load();
}

/// <summary>
/// Loads an asset and passes it to an action. The task fails if the asset can't be loaded. A loaded asset is never released.
/// </summary>
public sealed class AssetTaskAsyncLoader<T>(string assetPath, Action<T> assignAction) : IAssetTaskAsyncLoader where T : class
{
    AssetHandle<T>? _loadingRequest;

    public float PercentComplete => _loadingRequest?.Progress ?? 0;

    public async Task Load()
    {
        _loadingRequest = App.Current.Catalogue.Load<T>(assetPath);
        assignAction(await _loadingRequest);
    }
}
