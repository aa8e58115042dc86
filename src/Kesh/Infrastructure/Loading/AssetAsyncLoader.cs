using Engine;
using Engine.Assets;

namespace Kesh.Infrastructure.Loading;

/// <summary>
/// Loads an asset like <see cref="IAssetTaskAsyncLoader"/>, but with a callback instead of a task. The game itself uses the tasks.
/// </summary>
public interface IAssetAsyncLoader
{
    /// <summary>The progress from 0 to 1.</summary>
    float PercentComplete { get; }

    void StartLoading(Action completeAction);
}

/// <summary>Loads an asset and passes it to an action. If that fails, logs the asset's key and passes null.</summary>
public sealed class AssetAsyncLoader<T>(string assetPath, Action<T?> assignAction) : IAssetAsyncLoader where T : class
{
    AssetHandle<T>? _loadingRequest;

    public float PercentComplete => _loadingRequest?.Progress ?? 0;

    public void StartLoading(Action completeAction)
    {
        // The request has already finished when Load returns.
        _loadingRequest = App.Current.Catalogue.Load<T>(assetPath);
        if (!_loadingRequest.Succeeded)
            Log.Error($"Asset not load: {assetPath}");
        assignAction(_loadingRequest.Result);
        completeAction();
    }
}
