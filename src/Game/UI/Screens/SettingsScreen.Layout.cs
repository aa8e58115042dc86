using Engine.Interface;
using Look;
using UI.Components;
using UI.Popups;

namespace UI.Screens;

partial class SettingsScreen
{
    readonly SettingsContainer _settingsContainer = new();
    readonly Button _closeButton = new CloseButton();
    readonly SupportButton _supportButton = new();
    readonly Button _gdprButton = new PillButton { Key = "Settings.Privacy", Icon = "privacy", Style = ColorStyleType.Replay };
    readonly UiComponent _buttons;

    public SettingsScreen() => Add(new PopupWindow
    {
        Content = [new TitleRibbon { Key = "Settings.Title" }, _closeButton],
        Rows =
        [
            _settingsContainer,
            _buttons = new ButtonPair(_supportButton, _gdprButton),
            new Caption { Place = Place.TopBar(40), With = [new VersionLabelComponent { Format = "Fletch {0}" }] },
        ],
    });
}
