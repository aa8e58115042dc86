using Engine.Interface;
using Look;
using UI.Components;
using UI.Popups;

namespace UI.Screens;

partial class GiftInfiniteMovesScreen
{
    /// <summary>The row is less high than the icon, whose picture has empty space above and below.</summary>
    const float SignSize = 280, SignHeight = 150;

    readonly Text _giftTimeText, _descriptionText;
    readonly Button _applyButton;

    public GiftInfiniteMovesScreen() => Add(new PopupWindow
    {
        Content = [new TitleRibbon { Key = "Gift.Title" }],
        Rows =
        [
            new Area { Place = Place.Top(0, SignSize, SignHeight), Children = [new Icon("infinite-moves", SignSize)] },
            new Pill { Place = Place.Top(0, Pill.FittingWidth, 76), Children = [new Icon("clock", 44), _giftTimeText = new Heading()] },
            _descriptionText = new Sentence { Key = "Gift.Description" },
            _applyButton = new PillButton
            {
                Key = "Gift.Take",
                TakesEscape = true,
                TakesEnter = true,
                IsCostly = true,    // there is only one gift
                Style = ColorStyleType.Green,
                Place = Place.Top(0, PillButton.Large),
                With = [new ReadingTime()],
            },
        ],
    });
}
