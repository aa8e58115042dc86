using Engine.Interface;
using Gameplay.Components.Animations;
using Look;
using UI.Components;

namespace UI.Popups;

partial class FeaturePreviewPopup
{
    readonly TitleRibbon _title = new();
    readonly Text _description = new Body { Place = Place.Top(516, 760, 112) };
    readonly Image _previewImage = new();
    readonly PillButton _closeButton;
    readonly ButtonStyleComponent _closeButtonStyleComponent = new();

    public FeaturePreviewPopup()
    {
        Add(new PopupWindow(height: 890)
        {
            Content =
            [
                _title,
                new Well { Place = Place.Top(140, DemoBoard.Size), Children = [_previewImage] },
                _description,
                _closeButton = new()
                {
                    Key = "Preview.Close",
                    Place = Place.Bottom(Popup.Padding, PillButton.Large),
                    With = [_closeButtonStyleComponent],
                    Interactable = false,       // until the demonstration has been seen
                    TakesEscape = true,
                    TakesEnter = true,
                },
            ],
        });
    }
}
