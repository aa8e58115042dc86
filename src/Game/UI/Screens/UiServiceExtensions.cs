using Engine.Tasks;
using Kesh.Services.Ui;

namespace UI.Screens;

public static class UiServiceExtensions
{
    /// <summary>Shows a screen and waits until it is closed.</summary>
    public static async Task<T> ShowAndWaitCloseAsync<T>(this UiService service, string screenName, Action<T>? onOpened = null) where T : BaseScreen
    {
        var screen = await service.Show<T>(screenName);
        var isOpen = true;
        screen.OnClose += () => isOpen = false;
        onOpened?.Invoke(screen);
        await Wait.While(() => isOpen);
        return screen;
    }

    /// <summary>Keeps the player waiting for some seconds.</summary>
    public static Task<LoadingScreen> ShowLoadingScreenAsync(this UiService service, float timeLife, string screenName = ScreenNames.LoadingScreen) =>
        service.ShowAndWaitCloseAsync<LoadingScreen>(screenName, screen => screen.SetTimeLife(timeLife));

    /// <summary>Keeps the player waiting until the task is over.</summary>
    public static Task<LoadingScreen> ShowLoadingScreenAsync(this UiService service, Task waitTask, string screenName = ScreenNames.LoadingScreen) =>
        service.ShowAndWaitCloseAsync<LoadingScreen>(screenName, screen => screen.SetWaitTask(waitTask));
}
