using DataStorage;
using Engine.Assets;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services;
using Kesh.Services.Ui;
using PelkoCombo;

namespace UI.Screens;

/// <summary>What the player has around the board while they play. It makes way when they have won.</summary>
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

    /// <summary>Tells above the board what the booster in use does.</summary>
    public void ShowBoosterDescription(BoosterType boosterType)
    {
        _topPanel.SetVisibleAsync(false).Forget();
        _boosterDescriptionSubpanel.Setup(boosterType, canBeClosed: true);
        _boosterDescriptionSubpanel.SetVisible(true);
        ComboPresenter?.Cover(true);
    }

    public void HideBoosterDescription()
    {
        _topPanel.SetVisibleAsync(true).Forget();
        _boosterDescriptionSubpanel.SetVisible(false);
        ComboPresenter?.Cover(false);
    }

    /// <summary>For a screen that shows the player's coins in its place. It comes back when play goes on.</summary>
    public void HideTopPanel() => _topPanel.SetVisibleAsync(false).Forget();

    void OnGameModeChange(GameMode oldMode, GameMode newMode) => RefreshPanels();

    void HideAllSubpanels()
    {
        foreach (var panel in Panels)
            panel.SetVisible(false);
    }

    /// <summary>In modes that aren't named here, all stays as it is.</summary>
    void RefreshPanels()
    {
        switch (Data.Gameplay.Core.GameMode)
        {
            case GameMode.Win:
                _topPanel.SetVisibleAsync(false).Forget();
                BoosterPanel.SetVisible(false);
                _boosterDescriptionSubpanel.SetVisible(false);
                break;
            case GameMode.Game:
                // A tutorial may have had a booster tried, which still tells what it does.
                if (!_boosterDescriptionSubpanel.Active)
                    _topPanel.SetVisibleAsync(true).Forget();
                if (!BoosterPanel.Active)
                    BoosterPanel.SetVisible(true);
                break;
        }
    }
}
