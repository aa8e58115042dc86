using DataStorage;
using Engine.Assets;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services;
using Kesh.Services.Ui;
using PelkoCombo;
using Services;

namespace UI.Screens;

/// <summary>The panels around the board during a level. They are hidden after a win.</summary>
[Template(ScreenNames.GameScreen)]
public sealed partial class GameScreen : BaseScreen
{
    static ComboPresenter? ComboPresenter => LocalServiceContainer.Get<ComboComponentsProvider>()?.Presenter;

    public override void Init()
    {
        foreach (var panel in Panels)
            panel.Init();
        Data.Gameplay.Core.OnGameModeChange += OnGameModeChange;
        ServiceLocator.UI.ScreenShownEvent += OnScreenShownOrHidden;
        ServiceLocator.UI.ScreenHiddenEvent += OnScreenShownOrHidden;
        HideAllSubpanels();
        RefreshPanels();
    }

    public override void DeInit()
    {
        foreach (var panel in Panels)
            panel.DeInit();
        Data.Gameplay.Core.OnGameModeChange -= OnGameModeChange;
        ServiceLocator.UI.ScreenShownEvent -= OnScreenShownOrHidden;
        ServiceLocator.UI.ScreenHiddenEvent -= OnScreenShownOrHidden;
        base.DeInit();
    }

    /// <summary>Shows what the booster in use does, in place of the top panel.</summary>
    public void ShowBoosterDescription(BoosterType boosterType)
    {
        _boosterDescriptionSubpanel.Setup(boosterType, canBeClosed: true);
        _boosterDescriptionSubpanel.SetVisible(true);
        RefreshTopPanel();
    }

    public void HideBoosterDescription()
    {
        _boosterDescriptionSubpanel.SetVisible(false);
        RefreshTopPanel();
    }

    void OnGameModeChange(GameMode oldMode, GameMode newMode) => RefreshPanels();
    void OnScreenShownOrHidden(string screen) => RefreshTopPanel();

    void HideAllSubpanels()
    {
        foreach (var panel in Panels)
            panel.SetVisible(false);
    }

    /// <summary>Shows and hides the panels for the current game mode. Modes that aren't listed here change nothing.</summary>
    void RefreshPanels()
    {
        switch (Data.Gameplay.Core.GameMode)
        {
            case GameMode.Win:
                SetTopPanelVisible(false);
                _topPanel.HasCurtains = false;
                BoosterPanel.SetVisible(false);
                _boosterDescriptionSubpanel.SetVisible(false);
                break;
            case GameMode.Game:
                RefreshTopPanel();
                _topPanel.HasCurtains = true;
                if (!BoosterPanel.Active)
                    BoosterPanel.SetVisible(true);
                break;
        }
    }

    /// <summary>
    /// Hides the top panel while a booster's description or the player's coins are shown in its place. Otherwise, shows it if the
    /// level is running.
    /// </summary>
    void RefreshTopPanel()
    {
        if (_boosterDescriptionSubpanel.Active || ServiceLocator.UI.IsShown<ResourcePanel>())
            SetTopPanelVisible(false);
        else if (Data.Gameplay.Core.GameMode == GameMode.Game)
            SetTopPanelVisible(true);
    }

    /// <summary>Shows or hides the top panel, together with the combo below it.</summary>
    void SetTopPanelVisible(bool visible)
    {
        _topPanel.SetVisibleAsync(visible).Forget();
        ComboPresenter?.Cover(!visible);
    }
}
