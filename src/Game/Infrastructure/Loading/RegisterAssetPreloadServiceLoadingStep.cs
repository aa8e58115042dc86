using Kesh.Services;
using Services.AssetLoader;

namespace Infrastructure.Loading;

public sealed class RegisterAssetPreloadServiceLoadingStep : ILoadingGameStep
{
    public Task Execute()
    {
        GlobalServiceContainer.Register(new AssetPreloadService());
        return Task.CompletedTask;
    }
}
