using Engine;
using Engine.Assets;

namespace Kesh.Infrastructure.Loading;

/// <summary>Loads one asset when it is told to.</summary>
public interface IAssetTaskAsyncLoader
{
    /// <summary>From 0 to 1.</summary>
    float PercentComplete { get; }

    Task Load();
}

/// <summary>
/// Loads the asset of a key and hands it over. An asset that can't be loaded fails whoever awaits the load. What was loaded
/// stays as long as the game runs.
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
