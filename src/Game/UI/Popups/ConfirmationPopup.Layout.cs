using Engine.Interface;
using Look;
using UI.Components;

namespace UI.Popups;

partial class ConfirmationPopup
{
    readonly Button _cancelButton, _confirmButton;

    /// <param name="titleKey">What the player is asked.</param>
    /// <param name="confirmKey">What he does if he means it.</param>
    private protected ConfirmationPopup(string titleKey, string confirmKey) => Add(new PopupWindow(height: 1010)
    {
        Content =
        [
            new TitleRibbon { Key = titleKey, Style = ColorStyleType.Hard },
            new LoseProgressContent { Place = Place.TopBar(420, 100, sides: Popup.Padding) },
            _cancelButton = new PillButton { Key = "Confirm.KeepPlaying", Place = Place.Bottom(268, PillButton.Large), TakesEscape = true },
            _confirmButton = new PillButton { Key = confirmKey, Style = ColorStyleType.Hard, Place = Place.Bottom(Popup.Padding, PillButton.Large) },
        ],
    });
}
