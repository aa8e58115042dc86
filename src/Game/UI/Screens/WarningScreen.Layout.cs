using Engine.Interface;
using Engine.Text;
using Gameplay.Tutorials;
using Kesh.Services;
using Look;

namespace UI.Screens;

partial class WarningScreen
{
    /// <summary>
    /// The height of the strip at the upper edge of the window in which no screen has a text or a control, whatever the window's shape.
    /// </summary>
    public const float FreeHeight = 42;

    const float Sides = 32;

    readonly CanvasGroup _canvasGroup = new();
    readonly LocaleComponent _message = new();
    readonly Text _label = new() { Style = TextStyles.Small, Place = Place.TopBar(TextStyles.Small.LineHeight, sides: Sides) };

    public WarningScreen()
    {
        Place = Place.TopBar(FreeHeight - MoveHeight).HeldAt(0.5f, 1);
        Object.Add(_canvasGroup);
        Object.Add(_message);
        _message.Localized += text => _label.Text = text.Replace('\n', ' ');
        // In front of all that may open meanwhile.
        Object.Add(new Canvas { SortingOrder = TutorialLayers.AboveScreens + 1 });
        Add(new Card { Radius = 0, Material = Surface.Inverted, Children = [_label] });
    }
}
