using Engine.Interface;
using Gameplay.Components.Animations;
using Kesh.Services;
using Look;
using UI.Components;

namespace UI.Popups;

partial class FeaturePreviewPopup
{
    readonly LocaleComponent _titleText, _descriptionText = new();
    readonly Image _previewImage = new();
    readonly PillButton _closeButton;
    readonly ButtonStyleComponent _closeButtonStyleComponent = new();

    public FeaturePreviewPopup()
    {
        var ribbon = new TitleRibbon();
        _titleText = ribbon.Label.Object.Add(new LocaleComponent());
        Add(new PopupWindow(height: 890)
        {
            Content =
            [
                ribbon,
                new Well { Place = Place.Top(140, DemoBoard.Size), Children = [_previewImage] },
                new Body { Place = Place.Top(516, 760, 112), With = [_descriptionText] },
                _closeButton = new()
                {
                    Key = "Preview.Close",
                    Place = Place.Bottom(Popup.Padding, PillButton.Large),
                    With = [_closeButtonStyleComponent],
                    Interactable = false,
                    TakesEscape = true,
                },
            ],
        });
    }
}
