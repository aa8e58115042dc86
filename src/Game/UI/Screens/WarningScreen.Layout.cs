using Engine.Interface;
using Look;

namespace UI.Screens;

partial class WarningScreen
{
    readonly CanvasGroup _canvasGroup = new();
    readonly Text _label = new() { Wraps = true, Place = Place.Fill(left: Popup.Padding, right: Popup.Padding) };

    public WarningScreen()
    {
        Place = Place.Centre(860, 130);
        Object.Add(_canvasGroup);
        Add(new Card { Material = Surface.Inverted, Children = [_label] });
    }
}
