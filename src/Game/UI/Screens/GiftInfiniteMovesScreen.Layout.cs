using Engine.Interface;
using Look;
using UI.Components;
using UI.Popups;

namespace UI.Screens;

partial class GiftInfiniteMovesScreen
{
    readonly Text _giftTimeText;
    readonly Button _applyButton;

    public GiftInfiniteMovesScreen() => Add(new PopupWindow
    {
        Content = [new TitleRibbon { Key = "Gift.Title" }],
        Rows =
        [
            new Icon("infinite-moves") { Place = Place.Top(0, 220, 220) },
            new Pill { Place = Place.Top(0, 0, 76), Children = [new Icon("clock", 44), _giftTimeText = new Heading()] },
            new Sentence { Key = "Gift.Description" },
            _applyButton = new PillButton { Key = "Gift.Take", Style = ColorStyleType.Green, Place = Place.Top(0, PillButton.Large) },
        ],
    });
}
