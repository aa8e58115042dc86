using DataStorage;
using Engine.Assets;
using Engine.Tasks;
using Kesh.Services.Ui;
using Services;
using UI.Components.LoseLevel;

namespace UI.Screens;

/// <summary>
/// Pauses the level, as every popup does, and lets the player change settings, leave the level or restart it. Once something has
/// counted in the level, leaving and restarting count as a loss. This screen closes when the level has ended.
/// </summary>
[Template(ScreenNames.PauseScreen2)]
public sealed partial class PauseScreen : BaseScreen
{
    public override void Init()
    {
        _settingsContainer.Init();
        _closeButton.Clicked += Close;
        _homeButton.Clicked += AskToExit;
        _restartButton.Clicked += AskToRestart;
        _homeButton.Active = UIUtility.CanShowHomeScreen();
        SetupLevelText();
    }

    public override void DeInit()
    {
        _settingsContainer.DeInit();
        base.DeInit();
    }

    public void Exit()
    {
        Data.Meta.ForceShowHomeScreen = true;
        Data.Gameplay.Core.ExitGame(restart: false);
    }

    public void Restart()
    {
        Data.Meta.ForceShowHomeScreen = false;
        Data.Gameplay.Core.ExitGame(restart: true);
    }

    void SetupLevelText()
    {
        var level = ServiceLocator.RoadMapService.IsReplayLevel() ? Data.Meta.RoadMapData.ViewLevel : Data.Meta.CurrentLevel.Value;
        _ribbon.Label.Say("PopUp.Pause.Level", level);
    }

    void AskToExit() => OnHomeButtonClicked().Forget();
    void AskToRestart() => OnRestartButtonClicked().Forget();

    async Task OnHomeButtonClicked()
    {
        if (await ConfirmLoss(ScreenNames.ConfirmExitPopup))
            Exit();
    }

    async Task OnRestartButtonClicked()
    {
        // The level is still as it was at its start.
        if (!Data.Meta.HasSavedLevel)
            Close();
        else if (await ConfirmLoss(ScreenNames.ConfirmRestartPopup))
            Restart();
    }

    /// <summary>
    /// Returns whether the player really wants to end the level. They are only asked if they have something to lose, and the level
    /// may have ended before they answer.
    /// </summary>
    static async Task<bool> ConfirmLoss(string confirmation) =>
        !Data.Meta.HasSavedLevel
        || !LoseLevelPresenter.HasPlayerSomeThinkToLose()
        || await ServiceLocator.UI.ConfirmAsync(confirmation) && Data.Gameplay.Core.IsLevelRunning;
}
