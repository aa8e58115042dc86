using Engine;
using Engine.Assets;

namespace Kesh.Infrastructure.Loading;

/// <summary>The same as <see cref="IAssetTaskAsyncLoader"/> with a callback in place of a task.</summary>
public interface IAssetAsyncLoader
{
    /// <summary>From 0 to 1.</summary>
    float PercentComplete { get; }

    void StartLoading(Action completeAction);
}

/// <summary>Hands over nothing when the asset can't be loaded, and logs its key.</summary>
public sealed class AssetAsyncLoader<T>(string assetPath, Action<T?> assignAction) : IAssetAsyncLoader where T : class
{
    AssetHandle<T>? _loadingRequest;

    public float PercentComplete => _loadingRequest?.Progress ?? 0;

    public void StartLoading(Action completeAction)
    {
        _loadingRequest = App.Current.Catalogue.Load<T>(assetPath);
        if (!_loadingRequest.Succeeded)
            Log.Error($"Asset not load: {assetPath}");
        assignAction(_loadingRequest.Result);
        completeAction();
    }
}
