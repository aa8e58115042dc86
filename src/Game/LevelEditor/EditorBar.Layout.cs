using Engine.Interface;
using Engine.Text;
using Look;

namespace LevelEditor;

partial class EditorBar
{
    public const float Height = 150;

    const float Margin = 30, FieldHeight = 96, IconButtonSize = 92, Gap = 14;
    const float TitleAt = 150, NameAt = 560, NameWidth = 560, SizeAt = 1170, WidthAt = 1280, SideWidth = 120, TimesWidth = 44, UndoAt = 1620;
    const float ButtonHeight = 106, PlayWidth = 290, StateWidth = 220, ButtonWidth = 270;

    readonly InputField _name = new() { Place = Place.Left(NameAt, NameWidth, FieldHeight) };
    readonly InputField _width = SideField(WidthAt), _height = SideField(WidthAt + SideWidth + TimesWidth);
    readonly SquareButton _undo = IconButton("undo", UndoAt), _redo = IconButton("redo", UndoAt + IconButtonSize + Gap);
    readonly Text _state = new Caption { Place = Place.Right(Margin + PlayWidth + Gap, StateWidth, FieldHeight), Align = Align.Centre };

    public EditorBar()
    {
        var back = IconButton("back", Margin);
        back.Clicked += () => LeaveWanted?.Invoke();
        _name.Ended += name => Renamed?.Invoke(name);
        _width.Ended += _ => Resize();
        _height.Ended += _ => Resize();
        _undo.Clicked += () => UndoWanted?.Invoke();
        _redo.Clicked += () => RedoWanted?.Invoke();

        var buttonsFrom = Margin + PlayWidth + StateWidth + 2 * Gap;
        Add(new Card
        {
            Material = Surface.Panel,
            Radius = 0,
            TakesRays = true,
            Children =
            [
                back,
                new Heading("Level editor") { Place = Place.Left(TitleAt, NameAt - TitleAt, FieldHeight), Align = Align.Left },
                _name,
                new Text("Size") { Place = Place.Left(SizeAt, WidthAt - SizeAt, FieldHeight), Align = Align.Left, Tone = Tone.Text2 },
                _width,
                new Text("×") { Place = Place.Left(WidthAt + SideWidth, TimesWidth, FieldHeight), Tone = Tone.Text2 },
                _height,
                _undo,
                _redo,
                ButtonFor("Check", ColorStyleType.Blue, buttonsFrom + ButtonWidth + Gap, ButtonWidth, () => CheckWanted?.Invoke()),
                ButtonFor("Save", ColorStyleType.Green, buttonsFrom, ButtonWidth, () => SaveWanted?.Invoke()),
                _state,
                ButtonFor("Play it", ColorStyleType.Normal, Margin, PlayWidth, () => PlayWanted?.Invoke()),
            ],
        });
    }

    static InputField SideField(float x) => new() { Place = Place.Left(x, SideWidth, FieldHeight), Content = ContentType.WholeNumber, MaxLetters = 2 };

    static SquareButton IconButton(string icon, float x) => new(icon) { Place = Place.Left(x, IconButtonSize, IconButtonSize) };

    static PillButton ButtonFor(string text, ColorStyleType style, float fromRight, float width, Action act)
    {
        var button = new PillButton(text) { Place = Place.Right(fromRight, width, ButtonHeight), Style = style, HasShadow = false };
        button.Clicked += act;
        return button;
    }
}
