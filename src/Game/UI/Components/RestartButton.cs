using DataStorage;
using Engine.Tasks;
using Kesh.Services;
using Look;
using PelkoWinStreak;
using PelkoWinStreak.View;
using PelkoWinStreak.View.Implementation;
using Services;
using UI.Components.LoseLevel;
using UI.Screens;

namespace UI.Components;

/// <summary>
/// Restarts the level, once something has counted in it. If that costs the player something, they have to confirm it.
/// </summary>
public sealed class RestartButton() : SquareButton("restart")
{
    public void Init() => Clicked += OnClicked;
    public void DeInit() => Clicked -= OnClicked;

    public void Restart()
    {
        // The level starts again without the home screen, unless the player lacks a heart for it.
        Data.Meta.ForceShowHomeScreen = false;
        Data.Gameplay.Core.ExitGame(restart: true);
    }

    void OnClicked()
    {
        if (Data.Meta.HasSavedLevel)
            AskAndRestart().Forget();
    }

    async Task AskAndRestart()
    {
        Interactable = false;
        var isConfirmed = await ConfirmLoss() && await SettleWinStreak();
        Interactable = true;
        if (isConfirmed && Data.Gameplay.Core.IsLevelRunning)
            Restart();
    }

    /// <summary>Returns false if the restart would cost the player something and they don't confirm it.</summary>
    static async Task<bool> ConfirmLoss()
    {
        var costsNothing = !LoseLevelPresenter.HasPlayerSomeThinkToLose();
        return costsNothing || await ServiceLocator.UI.ConfirmAsync(ScreenNames.ConfirmRestartPopup);
    }

    /// <summary>Offers the player to protect their win streak. Returns false if they cancel the restart.</summary>
    static async Task<bool> SettleWinStreak()
    {
        var winStreak = GlobalServiceContainer.Get<WinStreak>();
        if (!winStreak.HasValue())
            return true;
        var factory = new WinStreakScreenFactory<WinStreakLoseScreen>(ServiceLocator.UI, PelkoWinStreak.Constants.LOSE_SCREEN_NAME);
        using var presenter = new WinStreakRestartPresenter(new(winStreak, factory, WinStreakViewVisibilityControllerStub.Instance));
        var choice = await presenter.ShowView();
        if (choice == WinStreakRestartPresenter.ActionType.SaveWinStreak)
            winStreak.Protections++;
        return choice != WinStreakRestartPresenter.ActionType.CancelRestart;
    }
}
