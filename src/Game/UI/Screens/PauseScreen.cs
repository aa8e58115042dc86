using DataStorage;
using Engine.Assets;
using Engine.Tasks;
using Kesh.Services.Ui;
using Services;
using UI.Components.LoseLevel;

namespace UI.Screens;

/// <summary>
/// Lets the player set things while the level waits, leave it or begin anew. Both count as a lost level, and whoever ends that
/// closes this screen.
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
        if (await IsMeant(ScreenNames.ConfirmExitPopup))
            Exit();
    }

    async Task OnRestartButtonClicked()
    {
        if (await IsMeant(ScreenNames.ConfirmRestartPopup))
            Restart();
    }

    /// <summary>Asks the player if they have something to lose.</summary>
    static async Task<bool> IsMeant(string confirmation) =>
        !LoseLevelPresenter.HasPlayerSomeThinkToLose()
        || await ServiceLocator.UI.ConfirmAsync(confirmation) && Data.Gameplay.Core.IsLevelRunning;
}
