using DataStorage;
using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Infrastructure.Loading;

/// <summary>Reads the player's saved data.</summary>
public sealed class InitializeDataLoadingStep : ILoadingGameStep
{
    public Task Execute()
    {
        PlayerPrefsCollection.Init(new PrefsStorageBackend());
        PelkoData.Create();
        Data.Create();
        return Task.CompletedTask;
    }
}
