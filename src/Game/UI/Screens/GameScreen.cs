using DataStorage;
using Engine.Assets;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services;
using Kesh.Services.Ui;
using PelkoCombo;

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
        HideAllSubpanels();
        RefreshPanels();
    }

    public override void DeInit()
    {
        foreach (var panel in Panels)
            panel.DeInit();
        Data.Gameplay.Core.OnGameModeChange -= OnGameModeChange;
        base.DeInit();
    }

    /// <summary>Shows what the booster in use does, in place of the top panel.</summary>
    public void ShowBoosterDescription(BoosterType boosterType)
    {
        SetTopPanelVisible(false);
        _boosterDescriptionSubpanel.Setup(boosterType, canBeClosed: true);
        _boosterDescriptionSubpanel.SetVisible(true);
    }

    public void HideBoosterDescription()
    {
        SetTopPanelVisible(true);
        _boosterDescriptionSubpanel.SetVisible(false);
    }

    /// <summary>
    /// Hides the top panel, for a screen that shows the player's coins in its place. The panel returns when the level continues.
    /// </summary>
    public void HideTopPanel() => SetTopPanelVisible(false);

    void OnGameModeChange(GameMode oldMode, GameMode newMode) => RefreshPanels();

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
                BoosterPanel.SetVisible(false);
                _boosterDescriptionSubpanel.SetVisible(false);
                break;
            case GameMode.Game:
                // The description of a booster may still be visible, if the player has just tried it in a tutorial.
                if (!_boosterDescriptionSubpanel.Active)
                    SetTopPanelVisible(true);
                if (!BoosterPanel.Active)
                    BoosterPanel.SetVisible(true);
                break;
        }
    }

    /// <summary>Shows or hides the top panel, together with the combo below it.</summary>
    void SetTopPanelVisible(bool visible)
    {
        _topPanel.SetVisibleAsync(visible).Forget();
        ComboPresenter?.Cover(!visible);
    }
}
