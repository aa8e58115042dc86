using Engine.Assets;
using Engine.Interface;
using Look;
using Tools.Debug;

namespace Kesh.Services.DebugTools;

[Template("Debug/MenuButton.prefab")]
partial class DebugMenuButtonUi
{
    /// <summary>The canvas's sorting order: above all screens and advertisements, but below the menu.</summary>
    const int Layer = 11000;

    const float Width = 170, Height = 104;

    readonly UiComponent _contentRectTransform, _buttonTransform;
    readonly Button _button, _escape;

    public DebugMenuButtonUi()
    {
        Object.Add(new Canvas { SortingOrder = Layer });
        Add(
            // A button for the Escape key alone, which clicks the topmost uncovered button that takes it. Only the menu covers
            // this corner, so Escape opens the menu from everywhere.
            _escape = new Button { Place = Place.At(0, 0, 2, 2), TakesEscape = true },
            new DeskArea
            {
                Children =
                [
                    _contentRectTransform = new Area
                    {
                        Children =
                        [
                            _buttonTransform = new Area
                            {
                                Place = Place.Centre(Width, Height),
                                Children = [_button = new PillButton("Dev") { Style = ColorStyleType.Hard }, new LevelTools()],
                            },
                        ],
                    },
                ],
            });
    }
}
