using Engine.Interface;
using Engine.Text;
using Look;

namespace UI.Components.Boosters;

partial class BoosterDescriptionSubpanel
{
    const float Height = 228, ImageSize = 140, TextsFromLeft = 212, TextsWidth = 650;

    /// <summary>The sizes for a panel beside the board, on which the texts are below the picture.</summary>
    const float WidthBeside = 424, HeightBeside = 430, TextsWidthBeside = 376;

    readonly CanvasGroup _canvasGroup = new();
    readonly Button _closeButton;
    readonly Image _boosterImage;
    readonly Text _boosterName, _boosterDescription;
    readonly UiComponent _stage, _panel;

    public BoosterDescriptionSubpanel()
    {
        Object.Add(_canvasGroup);
        Object.Add(new WindowShape(Arrange));
        Add(_stage = new Area
        {
            Children =
            [
                _panel = new Panel
                {
                    TakesRays = true,
                    With = [new ReadingOrder()],
                    Children =
                    [
                        _boosterImage = new Icon(),
                        _boosterName = new Heading(),
                        _boosterDescription = new Body { Tone = Tone.Text2 },
                        _closeButton = new CloseButton(),
                    ],
                },
            ],
        });
    }

    void Arrange(bool isWide)
    {
        _stage.Place = WindowShape.Stage;
        (_boosterName.Align, _boosterDescription.Align) = isWide ? (Align.Centre, Align.Top) : (Align.Left, Align.TopLeft);
        _panel.Place = isWide ? Place.Left(24, WidthBeside, HeightBeside) : Place.TopBar(Height, 48, Measures.Margin);
        _boosterImage.Place = isWide ? Place.Top(48, ImageSize, ImageSize) : Place.Left(40, ImageSize, ImageSize);
        _boosterName.Place = isWide ? Place.Top(198, TextsWidthBeside, 60) : Place.At(TextsFromLeft, 54, TextsWidth, 60);
        _boosterDescription.Place = isWide ? Place.Top(264, TextsWidthBeside, 140) : Place.At(TextsFromLeft, 116, TextsWidth, 100);
    }
}
