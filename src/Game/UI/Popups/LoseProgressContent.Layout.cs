using Engine.Interface;
using Kesh.Services;
using Look;

namespace UI.Popups;

partial class LoseProgressContent
{
    const float ElementSize = 120;

    readonly CanvasGroup _canvasGroup = new();
    readonly LocaleComponent _header = new("Lose.Nothing.Header"), _description = new("Lose.Nothing.Description");
    readonly UiComponent _heart, _lava, _winStreak;

    public LoseProgressContent()
    {
        Place = Place.TopBar(0);
        Object.Add(_canvasGroup);
        Object.Add(new VerticalList { Spacing = 24 });
        Object.Add(new ContentFitter());
        Add(
            new Heading { Place = Place.TopBar(60), With = [_header] },
            new Row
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
            new Sentence { Tone = Tone.Text2, With = [_description] });
    }
}
