using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Tasks;
using Kesh.Infrastructure.Loading;
using PelkoKitWrapper;
using Services;

namespace Infrastructure.Loading;

/// <summary>The first scene. It runs the steps of the start, and then loads the game scene.</summary>
[Template("Scenes/Loading")]
public sealed partial class LoadingGame : Component
{
    /// <summary>Loads the data and services that all scenes need.</summary>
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
        // Must come before the music starts, or players who have switched it off would hear its first note.
        ServiceLocator.AudioService.EnableMusic(Data.Settings.MusicEnabled.Value);
        ServiceLocator.AudioService.Play("Music").Forget();
        App.Current.Pointer.Used += static _ => ServiceLocator.AudioService.Play("Button").Forget();
        PelkoKit.trackApplicationLoaded();
    }
}
