using Engine.Interface;
using Look;
using Services;

namespace UI.Popups;

partial class ConfirmationPopup
{
    private protected readonly TitleRibbon _title;
    private protected readonly LoseProgressContent _losses;
    readonly Button _cancelButton, _confirmButton;

    /// <param name="titleKey">The key of the question.</param>
    /// <param name="confirmKey">The key of the text on the button that confirms.</param>
    /// <param name="cancelKey">The key of the text on the button that cancels.</param>
    private protected ConfirmationPopup(string titleKey, string confirmKey, string cancelKey = "Confirm.KeepPlaying") => Add(new PopupWindow
    {
        Content = [_title = new TitleRibbon { Key = titleKey, Style = ColorStyleType.Hard }],
        Rows =
        [
            _losses = new LoseProgressContent(),
            // With a full number of hearts, the time would only begin with the loss.
            new NextHeart { Active = ServiceLocator.Hearts.IsOutOfHeartsAfterLoss() && !ServiceLocator.Hearts.IsMaxHearts() },
            _cancelButton = new PillButton { Key = cancelKey, Place = Place.Top(0, PillButton.Large), TakesEscape = true, TakesEnter = true },
            _confirmButton = new PillButton { Key = confirmKey, Style = ColorStyleType.Hard, Place = Place.Top(0, PillButton.Large), IsCostly = true },
        ],
    });
}
