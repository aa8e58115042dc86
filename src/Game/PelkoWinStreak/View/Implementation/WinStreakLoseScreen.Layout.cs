using Engine.Interface;
using Look;
using UI.Components;
using UI.Popups;

namespace PelkoWinStreak.View.Implementation;

partial class WinStreakLoseScreen
{
    readonly Label _winsCount;
    readonly Button _closeButton, _loseStreakButton;
    readonly AdRewardButton _saveStreakButton;

    public WinStreakLoseScreen() => Add(new PopupWindow
    {
        Content = [new TitleRibbon { Key = "WinStreak.Lose.Title", Style = ColorStyleType.Hard }, _closeButton = new CloseButton()],
        Rows =
        [
            new Icon("streak") { Place = Place.Top(0, 200, 200) },
            _winsCount = new Number { Place = Place.TopBar(96) },
            new Sentence { Key = "WinStreak.Lose.Description" },
            _saveStreakButton = new AdRewardButton(new ButtonText { Key = "WinStreak.Lose.Save" }) { Place = Place.Top(0, PillButton.Large) },
            _loseStreakButton = new PillButton { Key = "WinStreak.Lose.GiveUp", Style = ColorStyleType.Hard, Place = Place.Top(0, PillButton.Large), IsCostly = true },
        ],
    });
}
