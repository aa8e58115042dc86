using Engine.Interface;
using Engine.Text;
using Look;

namespace LevelEditor;

partial class LevelList
{
    public const float Width = 665;

    const float Padding = 28, FieldHeight = 96, Gap = 16, FolderHeight = 150, CaptionHeight = 44, IconSize = 48;

    readonly InputField _search = new() { Place = Place.Fill(right: FieldHeight + Gap) }, _folder = new() { Place = Place.BottomBar(FieldHeight) };
    readonly VerticalList _rows = new() { Spacing = Gap };
    readonly ScrollView _view;
    readonly Text _nothing = new Caption { Place = Place.Top(2 * FieldHeight, Width - 4 * Padding, FieldHeight) };

    public LevelList()
    {
        var add = new SquareButton("plus") { Place = Place.UpperRight(0, 0, FieldHeight, FieldHeight) };
        add.Clicked += () => NewWanted?.Invoke();
        var hint = new Text("Find a level") { Place = Place.Fill(left: 32), Align = Align.Left, Tone = Tone.Mute };
        _search.Add(hint, new Icon("search") { Place = Place.Right(Gap, IconSize, IconSize), Tone = Tone.Mute });
        _search.StateChanged += () => hint.Active = _search.Text.Length == 0 && !_search.IsEditing;
        _search.Changed += _ => Filter();
        _folder.Ended += folder => FolderChosen?.Invoke(folder);

        Add(new Panel
        {
            TakesRays = true,
            Children =
            [
                new Area
                {
                    Place = Place.Fill(Padding, Padding, Padding, Padding),
                    Children =
                    [
                        new Area { Place = Place.TopBar(FieldHeight), Children = [_search, add] },
                        _view = new ScrollView { Place = Place.Fill(top: FieldHeight + Gap, bottom: FolderHeight + Gap), SoftEdge = 60, Content = _rows },
                        _nothing,
                        new Area
                        {
                            Place = Place.BottomBar(FolderHeight),
                            Children = [new Caption("Folder") { Place = Place.TopBar(CaptionHeight), Align = Align.Left }, _folder],
                        },
                    ],
                },
            ],
        });
    }
}
