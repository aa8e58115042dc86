using Engine.Tasks;
using Kesh.Services.Ui;
using UI.Popups;

namespace UI.Screens;

public static class UiServiceExtensions
{
    /// <summary>Shows a screen and waits until it has closed.</summary>
    public static async Task<T> ShowAndWaitCloseAsync<T>(this UiService service, string screenName, Action<T>? onOpened = null) where T : BaseScreen
    {
        var screen = await service.Show<T>(screenName);
        var closing = screen.WaitCloseAsync();
        onOpened?.Invoke(screen);
        await closing;
        return screen;
    }

    /// <summary>
    /// Shows a confirmation popup, waits for the answer and closes it. Returns true if the player confirms. If that would now cost a heart
    /// that the popup didn't show, they are asked again.
    /// </summary>
    public static async Task<bool> ConfirmAsync(this UiService service, string popupName)
    {
        var popup = await service.Show<ConfirmationPopup>(popupName);
        var isConfirmed = await popup.GetConfirmation();
        popup.Close();
        if (isConfirmed && popup.OmitsHeart)
            return await service.ConfirmAsync(popupName);
        return isConfirmed;
    }

    /// <summary>Waits until the screen closes.</summary>
    public static Task WaitCloseAsync(this BaseScreen screen)
    {
        var isClosed = new Completion();
        screen.OnClose += isClosed.SetResult;
        return isClosed.Task;
    }

    /// <summary>Shows the loading screen for some seconds, and waits until it has closed.</summary>
    public static Task<LoadingScreen> ShowLoadingScreenAsync(this UiService service, float timeLife, string screenName = ScreenNames.LoadingScreen) =>
        service.ShowAndWaitCloseAsync<LoadingScreen>(screenName, screen => screen.SetTimeLife(timeLife));

    /// <summary>Shows the loading screen until the task has completed, and waits until it has closed.</summary>
    public static Task<LoadingScreen> ShowLoadingScreenAsync(this UiService service, Task waitTask, string screenName = ScreenNames.LoadingScreen) =>
        service.ShowAndWaitCloseAsync<LoadingScreen>(screenName, screen => screen.SetWaitTask(waitTask));
}
