using DataStorage;
using Engine.Tasks;
using Kesh.Services;
using Look;
using PelkoWinStreak;
using PelkoWinStreak.View;
using PelkoWinStreak.View.Implementation;
using Services;
using Tools.Common;
using UI.Components.LoseLevel;
using UI.Screens;

namespace UI.Components;

/// <summary>Begins the level anew. Where that costs the player something, he is asked first.</summary>
public sealed class RestartButton() : SquareButton("restart")
{
    public void Init() => Clicked += OnClicked;
    public void DeInit() => Clicked -= OnClicked;

    public void Restart()
    {
        Data.Meta.ForceShowHomeScreen = false;
        Data.Gameplay.Core.ExitGame(restart: true);
    }

    void OnClicked() => AskAndRestart().Forget();

    async Task AskAndRestart()
    {
        Interactable = false;
        var isMeant = await ConfirmLoss() && await SettleWinStreak();
        Interactable = true;
        if (isMeant && Data.Gameplay.Core.IsLevelRunning)
            Restart();
    }

    static async Task<bool> ConfirmLoss() =>
        !LoseLevelPresenter.HasPlayerSomeThinkToLose() || await ServiceLocator.UI.ConfirmAsync(ScreenNames.ConfirmRestartPopup);

    /// <summary>Lets the player save his streak; false when he would rather play on.</summary>
    static async Task<bool> SettleWinStreak()
    {
        var winStreak = GlobalServiceContainer.Get<WinStreak>();
        if (!winStreak.HasValue())
            return true;
        var factory = new WinStreakScreenFactory<WinStreakLoseScreen>(ServiceLocator.UI, PelkoWinStreak.Constants.LOSE_SCREEN_NAME);
        using var presenter = new WinStreakRestartPresenter(new(winStreak!, factory, WinStreakViewVisibilityControllerStub.Instance));
        var choice = await presenter.ShowView();
        // Without the video he begins anew all the same, and the streak is lost.
        if (choice == WinStreakRestartPresenter.ActionType.SaveWinStreak && await WatchVideo())
            winStreak!.Protections++;
        return choice != WinStreakRestartPresenter.ActionType.CancelRestart;
    }

    static Task<bool> WatchVideo()
    {
        var watched = new Completion<bool>();
        ServiceLocator.PelkoKit.ShowRewarded(Placement.Ads.RewardedSaveWinStreak, success => watched.TrySetResult(success));
        return watched.Task;
    }
}
