using Engine.Interface;
using Look;
using UI.Components;
using UI.Popups;

namespace UI.Screens;

partial class PauseScreen
{
    readonly TitleRibbon _ribbon = new();
    readonly SettingsContainer _settingsContainer = new();
    readonly Button _closeButton = new CloseButton();
    readonly Button _homeButton = new PillButton { Key = "Pause.Home", Icon = "home", Style = ColorStyleType.Replay };
    readonly Button _restartButton = new PillButton { Key = "Pause.Restart", Icon = "restart", Style = ColorStyleType.Hard };

    public PauseScreen() => Add(new PopupWindow
    {
        Content = [_ribbon, _closeButton],
        Rows = [_settingsContainer, new ButtonPair(_homeButton, _restartButton)],
    });
}
