using Engine.Assets;
using Engine.Interface;
using Look;
using PelkoWinStreak.View.Implementation;
using UI.Components;
using UI.Popups;

namespace UI.Screens;

static class WinStreakLoseScreenLayout
{
    [Template(PelkoWinStreak.Constants.LOSE_SCREEN_NAME)]
    static WinStreakLoseScreen Make()
    {
        Label winsCount;
        Button close, save, lose;
        var window = new PopupWindow
        {
            Content = [new TitleRibbon { Key = "WinStreak.Lose.Title", Style = ColorStyleType.Hard }, close = new CloseButton()],
            Rows =
            [
                new Icon("streak") { Place = Place.Top(0, 200, 200) },
                winsCount = new Number { Place = Place.TopBar(96) },
                new Sentence { Key = "WinStreak.Lose.Description" },
                save = new VideoButton(new ButtonText { Key = "WinStreak.Lose.Save" }) { Place = Place.Top(0, PillButton.Large) },
                lose = new PillButton { Key = "WinStreak.Lose.GiveUp", Style = ColorStyleType.Hard, Place = Place.Top(0, PillButton.Large) },
            ],
        };
        return new() { WinsCount = winsCount, CloseButton = close, SaveStreakButton = save, LoseStreakButton = lose, Children = [window] };
    }
}
