using Engine.Interface;
using Look;
using UI.Components;
using UI.Popups;

namespace UI.Screens;

partial class GiftInfiniteMovesScreen
{
    readonly Label _giftTimeText;
    readonly Button _applyButton;

    public GiftInfiniteMovesScreen() => Add(new PopupWindow(height: 920)
    {
        Content =
        [
            new TitleRibbon { Key = "Gift.Title" },
            new Icon("infinite-moves") { Place = Place.Top(120, 260, 260) },
            new Pill { Place = Place.Top(410, 0, 76), Children = [new Icon("clock", 44), _giftTimeText = new Heading()] },
            new Body { Key = "Gift.Description", Place = Place.Top(520, 760, 110) },
            _applyButton = new PillButton { Key = "Gift.Take", Style = ColorStyleType.Green, Place = Place.Bottom(Popup.Padding, PillButton.Large) },
        ],
    });
}
