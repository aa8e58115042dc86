using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Tasks;
using Kesh.Infrastructure.Loading;
using PelkoKitWrapper;
using Services;

namespace Infrastructure.Loading;

/// <summary>The first scene: it prepares everything, one step after the other, and makes room for the game.</summary>
[Template("Scenes/Loading")]
public sealed partial class LoadingGame : Component
{
    /// <summary>After this any scene of the game can be shown.</summary>
    public static async Task Prepare()
    {
        var resources = new List<IAssetTaskAsyncLoader>();
        ILoadingGameStep[] steps =
        [
            new SetupApplicationLoadingStep(),
            new InitializeDataLoadingStep(),
            new ConfigureEngineLogsLoadingStep(),
            new RegisterConfigLoadersLoadingStep(resources),
            new LoadConfigsAndPelkoKitLoadingStep(resources),
            new BootstrapServicesLoadingStep(),
            new RegisterAssetPreloadServiceLoadingStep(),
        ];
        foreach (var step in steps)
            await step.Execute();
    }

    protected override void OnStarted() => StartLoadGame().Forget();

    async Task StartLoadGame()
    {
        try
        {
            await Prepare();
            await new LoadGameSceneLoadingStep(OnLoadComplete).Execute();
        }
        catch (Exception error)
        {
            Log.Error(error, "The start");
            ShowFailure();
        }
    }

    static void OnLoadComplete()
    {
        Data.Configs.Purchase.VerifySettings();
        // Before it begins: a player who has switched it off must not hear its first note.
        ServiceLocator.AudioService.EnableMusic(Data.Settings.MusicEnabled.Value);
        ServiceLocator.AudioService.Play("Music").Forget();
        App.Current.Pointer.Used += static _ => ServiceLocator.AudioService.Play("Button").Forget();
        PelkoKit.trackApplicationLoaded();
    }
}
