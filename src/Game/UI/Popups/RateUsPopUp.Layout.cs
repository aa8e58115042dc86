using Engine.Interface;
using Engine.Text;
using Look;
using UI.Components;

namespace UI.Popups;

partial class RateUsPopUp
{
    const float StarSize = 136, StarsHeight = 160;

    readonly BaseToggleViewElement[] _stars = [.. Enumerable.Range(0, 5).Select(static _ => new StarToggle(new(StarSize), new StarOutline(StarSize)))];
    readonly Button[] _starButtons;
    readonly PillButton _submitButton;
    readonly Button _closeButton;
    readonly ButtonStyleComponent _buttonStyleComponent = new();

    public RateUsPopUp()
    {
        _starButtons = [.. _stars.Select(static star => new Button { Place = Place.Centre(StarSize, StarSize), Children = [star] })];
        Add(new PopupWindow
        {
            Content = [new TitleRibbon { Key = "Rate.Title" }, _closeButton = new CloseButton()],
            Rows =
            [
                new HorizontalList { Place = Place.TopBar(StarsHeight), Align = Align.Centre, Spacing = 16, Children = _starButtons },
                new Sentence { Key = "Rate.Description" },
                _submitButton = new() { Key = "Rate.Submit", Place = Place.Top(0, PillButton.Large), With = [_buttonStyleComponent] },
            ],
        });
    }
}
