using Engine.Interface;
using Look;

namespace UI.Popups;

partial class LoseProgressContent
{
    const float ElementSize = 120;

    readonly CanvasGroup _canvasGroup = new();
    readonly Text _header, _description;
    readonly UiComponent _pictures, _heart, _lava, _winStreak;

    public LoseProgressContent()
    {
        Place = Place.TopBar(0);
        Object.Add(_canvasGroup);
        Object.Add(new VerticalList { Spacing = 24 });
        Object.Add(new ContentFitter());
        Add(
            _header = new Heading { Place = Place.TopBar(60) },
            _pictures = new Row
            {
                Place = Place.TopBar(SoloSize),
                Spacing = 56,
                Children =
                [
                    _heart = new Icon("heart", ElementSize),
                    _lava = new Icon("flame", ElementSize),
                    _winStreak = new Icon("streak", ElementSize),
                ],
            },
            _description = new Sentence { Tone = Tone.Text2 });
    }
}
