using Engine.Assets;
using Kesh.Services.Ui;
using PelkoKitWrapper;
using Services;

namespace UI.Screens;

/// <summary>What the player can set, and where they find help.</summary>
[Template(ScreenNames.SettingsScreen)]
public sealed partial class SettingsScreen : BaseScreen
{
    public override void Init()
    {
        _settingsContainer.Init();
        _closeButton.Clicked += OnClickClose;
        _gdprButton.Clicked += WithdrawGDPR;
        _gdprButton.Active = ServiceLocator.PelkoKit.IsGdprApplicable();
        _supportButton.Active = ServiceLocator.PelkoKit.HasLocalizedMessage(PelkoKit.SupportAddressKey);
        _buttons.Active = _gdprButton.Active || _supportButton.Active;
    }

    public override void DeInit()
    {
        _settingsContainer.DeInit();
        base.DeInit();
    }

    void OnClickClose() => Close();

    static void WithdrawGDPR() => ServiceLocator.PelkoKit.RevokeGdpr();
}
