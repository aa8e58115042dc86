using Engine;
using Engine.Tasks;
using Kesh.Services.Ui;
using Services;
using UI;
using UI.Screens;

namespace LavaQuestEventUI;

/// <summary>Opens the quest's screens in the current scene.</summary>
static class LavaEventScreens
{
    static readonly string[] All =
    [
        ScreenNames.LavaEventSuggestStartScreen, ScreenNames.LavaEventMatchmakingScreen, ScreenNames.LavaEventProgressScreen,
        ScreenNames.LavaEventLoseScreen, ScreenNames.LavaEventWinScreen,
    ];

    public static LavaEventScreenManagementActions Actions { get; } = new(
        ShowSuggestScreen: () => ShowAsync(ScreenNames.LavaEventSuggestStartScreen).Forget(),
        ShowMatchmakingScreen: () => ShowAsync(ScreenNames.LavaEventMatchmakingScreen).Forget(),
        ShowMainScreen: () => ShowAsync(ScreenNames.LavaEventProgressScreen).Forget(),
        ShowLoseScreen: () => ShowAsync(ScreenNames.LavaEventLoseScreen).Forget(),
        ShowWinScreen: () => ShowAsync(ScreenNames.LavaEventWinScreen).Forget());

    /// <summary>
    /// Opens a screen and waits until it is closed. If none of the quest's screens is open then, the next level needn't wait any
    /// longer, even after an error. A screen that leads to another one opens it in the call that closes the first.
    /// </summary>
    static async Task ShowAsync(string screenName)
    {
        try
        {
            await (await ServiceLocator.UI.Show<BaseScreen>(screenName)).WaitCloseAsync();
        }
        catch (Exception error)
        {
            Log.Error(error, screenName);
        }
        if (!Array.Exists(All, ServiceLocator.UI.IsShown))
            ServiceLocator.LavaEventUI.SetShowProgress(false);
    }
}
