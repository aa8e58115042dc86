using Engine.Interface;
using Look;
using UI.Components;

namespace UI.Popups;

partial class ConfirmationPopup
{
    readonly Button _cancelButton, _confirmButton;

    /// <param name="titleKey">What the player is asked.</param>
    /// <param name="confirmKey">What he does if he means it.</param>
    private protected ConfirmationPopup(string titleKey, string confirmKey) => Add(new PopupWindow
    {
        Content = [new TitleRibbon { Key = titleKey, Style = ColorStyleType.Hard }],
        Rows =
        [
            new LoseProgressContent(),
            _cancelButton = new PillButton { Key = "Confirm.KeepPlaying", Place = Place.Top(0, PillButton.Large), TakesEscape = true },
            _confirmButton = new PillButton { Key = confirmKey, Style = ColorStyleType.Hard, Place = Place.Top(0, PillButton.Large) },
        ],
    });
}
