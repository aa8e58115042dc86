using Engine;
using Engine.Tasks;
using Kesh.Infrastructure.Loading;
using PelkoKitWrapper;
using Tools.Content;

namespace Infrastructure.Loading;

/// <summary>
/// Loads all configurations while the publisher's services start, and then applies their remote texts. Later steps see the final
/// values.
/// </summary>
public sealed class LoadConfigsAndPelkoKitLoadingStep(List<IAssetTaskAsyncLoader> resources) : ILoadingGameStep
{
    readonly List<IAssetTaskAsyncLoader> _resources = resources;

    public async Task Execute()
    {
        var now = App.Now;
        Log.Info($"[{now:T}.{now.Millisecond}] Load Configs start");
        await Wait.Frame();
        await Task.WhenAll(
        [
            .. _resources.Select(resource => resource.Load()),
            // The warm-up ends on another thread. Checking it in each frame continues the start in the very next one. Awaiting it
            // could take some frames more on a busy machine, until that thread has passed on the result.
            Wait.Until(() => PelkoKit.GetInitState() == EInitState.Done && PelkoKitInit.WarmedUp.IsCompleted).AsTask(),
        ]);
        // Throws the exception if the warm-up has failed.
        await PelkoKitInit.WarmedUp;
        PelkoKitInit.RemoteConfigUpdated();
        ContentCheck.RunBesideTheGame().Forget();
    }
}
