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

    /// <summary>Opens a screen, and lets the next level start once all screens of the quest are closed.</summary>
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
        // A screen that leads to another one has opened it by now.
        var isAnotherOpen = Array.Exists(All, ServiceLocator.UI.IsShown);
        // The next level waits until IsShowProgress is false, so this must be reached even after an error.
        if (!isAnotherOpen)
            ServiceLocator.LavaEventUI.SetShowProgress(false);
    }
}
