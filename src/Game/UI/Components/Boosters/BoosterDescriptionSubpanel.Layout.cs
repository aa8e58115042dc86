using Engine.Interface;
using Engine.Text;
using Kesh.Services;
using Look;

namespace UI.Components.Boosters;

partial class BoosterDescriptionSubpanel
{
    const float Height = 228, ImageSize = 140, TextsFromLeft = 212, TextsWidth = 650;

    readonly CanvasGroup _canvasGroup = new();
    readonly Button _closeButton;
    readonly Image _boosterImage;
    readonly LocaleComponent _boosterName = new(), _boosterDescription = new();

    public BoosterDescriptionSubpanel()
    {
        Object.Add(_canvasGroup);
        Add(new Area
        {
            Place = Place.Column(Canvas.DesignWidth - 2 * Measures.Margin),
            Children =
            [
                new Panel
                {
                    Place = Place.TopBar(Height, 48),
                    TakesRays = true,
                    Children =
                    [
                        _boosterImage = new Icon { Place = Place.Left(40, ImageSize, ImageSize) },
                        new Heading { Place = Place.At(TextsFromLeft, 54, TextsWidth, 60), Align = Align.Left, With = [_boosterName] },
                        new Body { Place = Place.At(TextsFromLeft, 116, TextsWidth, 100), Align = Align.TopLeft, Tone = Tone.Text2, With = [_boosterDescription] },
                        _closeButton = new CloseButton(),
                    ],
                },
            ],
        });
    }
}
