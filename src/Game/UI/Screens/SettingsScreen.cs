using Engine.Assets;
using Kesh.Services.Ui;
using PelkoKitWrapper;
using Services;

namespace UI.Screens;

/// <summary>Lets the player change settings, and open the support and privacy pages.</summary>
[Template(ScreenNames.SettingsScreen)]
public sealed partial class SettingsScreen : BaseScreen
{
    public override void Init()
    {
        _settingsContainer.Init();
        _closeButton.Clicked += OnClickClose;
        _gdprButton.Clicked += WithdrawGDPR;
        _gdprButton.Active = ServiceLocator.PelkoKit.IsGdprApplicable();
        // A SupportButton opens its page by itself.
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
