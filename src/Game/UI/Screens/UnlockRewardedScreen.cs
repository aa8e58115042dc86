using Engine.Interface;
using Engine.Tasks;
using Kesh.Services.Ui;
using Services;
using UI.SubPanels;

namespace UI.Screens;

/// <summary>
/// Unlocks something for watching one advertisement. <see cref="Setup"/> sets what happens then. The game itself unlocks
/// nothing that way.
/// </summary>
public sealed class UnlockRewardedScreen : BaseScreen
{
    readonly Button _unlockButton, _closeButton;
    string _adPlace = "";
    Action? _onSuccess;
    AdsNotAvailableSubpanel? _notAvailablePanel;

    public UnlockRewardedScreen(Button unlockButton, Button closeButton) => Add(_unlockButton = unlockButton, _closeButton = closeButton);

    /// <summary>Raised after the advertisement was watched, before the callback of <see cref="Setup"/> is called.</summary>
    public event Action? OnUnlock;

    public void Setup(string adPlace, Action? onSuccess) => (_adPlace, _onSuccess) = (adPlace, onSuccess);

    public override void Init()
    {
        _unlockButton.Clicked += HandleUnlockButton;
        _closeButton.Clicked += HandleCloseButton;
    }

    public override void DeInit()
    {
        base.DeInit();
        OnUnlock = null;
    }

    void HandleUnlockButton()
    {
        _unlockButton.Interactable = false;
        ServiceLocator.PelkoKit.ShowRewarded(_adPlace, OnRewardedClosed);
    }

    void HandleCloseButton() => Close();

    void OnRewardedClosed(bool success)
    {
        if (success)
        {
            OnUnlock?.Invoke();
            _onSuccess?.Invoke();
        }
        else
        {
            ShowNotAvailable().Forget();
        }
        Close();
    }

    /// <summary>Shows the message on the canvas, because this screen closes before anybody could read it.</summary>
    async Task ShowNotAvailable()
    {
        if (_notAvailablePanel != null)
            return;
        _notAvailablePanel = await ServiceLocator.UI.CreateSubpanel<AdsNotAvailableSubpanel>(AdsNotAvailableSubpanel.Key, ServiceLocator.UI.Canvas.Object);
        _notAvailablePanel.Closed += OnNotAvailableMessageClosed;
    }

    void OnNotAvailableMessageClosed() => _notAvailablePanel = null;
}
