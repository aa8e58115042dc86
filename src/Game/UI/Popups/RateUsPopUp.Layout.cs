using Engine.Interface;
using Engine.Text;
using Look;
using UI.Components;

namespace UI.Popups;

partial class RateUsPopUp
{
    const float StarSize = 144;

    readonly BaseToggleViewElement[] _stars = [.. Enumerable.Range(0, 5).Select(static _ => new StarToggle(StarSize))];
    readonly Button[] _starButtons;
    readonly PillButton _submitButton;
    readonly Button _closeButton;
    readonly ButtonStyleComponent _buttonStyleComponent = new();

    public RateUsPopUp()
    {
        _starButtons = [.. _stars.Select(static star => new Button { Place = Place.Centre(StarSize, StarSize), Children = [star] })];
        Add(new PopupWindow(height: 690)
        {
            Content =
            [
                new TitleRibbon { Key = "Rate.Title" },
                _closeButton = new CloseButton(),
                new HorizontalList { Place = Place.Top(150, 808, StarSize), Align = Align.Centre, Spacing = 16, Children = _starButtons },
                new Body { Key = "Rate.Description", Tone = Tone.Text2, Place = Place.Top(330, 760, 100) },
                _submitButton = new() { Key = "Rate.Submit", Place = Place.Bottom(Popup.Padding, PillButton.Large), With = [_buttonStyleComponent] },
            ],
        });
    }
}
