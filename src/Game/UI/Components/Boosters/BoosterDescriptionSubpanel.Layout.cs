using Engine.Interface;
using Engine.Text;
using Look;

namespace UI.Components.Boosters;

partial class BoosterDescriptionSubpanel
{
    const float Height = 228, ImageSize = 140, TextsFromLeft = 212, TextsWidth = 650;

    readonly CanvasGroup _canvasGroup = new();
    readonly Button _closeButton;
    readonly Image _boosterImage;
    readonly Text _boosterName, _boosterDescription;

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
                    With = [new ReadingOrder()],
                    Children =
                    [
                        _boosterImage = new Icon { Place = Place.Left(40, ImageSize, ImageSize) },
                        _boosterName = new Heading { Place = Place.At(TextsFromLeft, 54, TextsWidth, 60), Align = Align.Left },
                        _boosterDescription = new Body { Place = Place.At(TextsFromLeft, 116, TextsWidth, 100), Align = Align.TopLeft, Tone = Tone.Text2 },
                        _closeButton = new CloseButton(),
                    ],
                },
            ],
        });
    }
}
