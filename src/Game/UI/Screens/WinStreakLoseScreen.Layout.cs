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
        var window = new PopupWindow(height: 1090)
        {
            Content =
            [
                new TitleRibbon { Key = "WinStreak.Lose.Title", Style = ColorStyleType.Hard },
                close = new CloseButton(),
                new Icon("streak") { Place = Place.Top(120, 220, 220) },
                winsCount = new Number { Place = Place.Top(360, 400, 110) },
                new Body { Key = "WinStreak.Lose.Description", Place = Place.Top(490, 760, 110) },
                save = new VideoButton(new ButtonText { Key = "WinStreak.Lose.Save" }) { Place = Place.Bottom(268, PillButton.Large) },
                lose = new PillButton { Key = "WinStreak.Lose.GiveUp", Style = ColorStyleType.Hard, Place = Place.Bottom(Popup.Padding, PillButton.Large) },
            ],
        };
        return new() { WinsCount = winsCount, CloseButton = close, SaveStreakButton = save, LoseStreakButton = lose, Children = [window] };
    }
}
