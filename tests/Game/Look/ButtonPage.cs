using Engine.Interface;
using Engine.Text;
using Look;
using UI.Components;

namespace GameTests.Look;

/// <summary>All styles of buttons, at rest, pressed, and not to be used.</summary>
sealed class ButtonPage : UiComponent
{
    static readonly (ColorStyleType Style, string Text)[] Styles =
    [
        (ColorStyleType.Normal, "Play"), (ColorStyleType.Blue, "Watch"), (ColorStyleType.Green, "Buy"), (ColorStyleType.Hard, "Play"),
        (ColorStyleType.SuperHard, "Play"), (ColorStyleType.Replay, "Replay"), (ColorStyleType.Disable, "Play"),
    ];

    readonly List<Button> _pressed = [];

    public ButtonPage()
    {
        Add(new Ground(), new Heading("Buttons") { Place = Place.At(56, 40, 300, 60), Align = Align.Left });
        for (var i = 0; i < Styles.Length; i++)
        {
            var (y, (style, text)) = (112 + 126 * i, Styles[i]);
            Add(new Body(style.ToString()) { Place = Place.At(60, y, 250, 100), Align = Align.Left, Tone = Tone.Text2 },
                new PillButton(text) { Place = Place.At(330, y, 240, 108), Style = style },
                Pressed(new PillButton(text) { Place = Place.At(590, y, 240, 108), Style = style }));
        }
    }

    /// <summary>Holds down those that are to be seen pressed.</summary>
    public void PressSome() => _pressed.ForEach(button => button.OnPointerDown(default));

    Button Pressed(Button button)
    {
        _pressed.Add(button);
        return button;
    }
}
