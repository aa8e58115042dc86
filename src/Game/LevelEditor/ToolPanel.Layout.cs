using Engine.Interface;
using Engine.Text;
using Gameplay.Configs;
using Look;

namespace LevelEditor;

partial class ToolPanel
{
    public const float Width = 645;

    const float Padding = 38, Spacing = 14, HeadingHeight = 60, ButtonHeight = 106, ToolHeight = 186, Gap = 16;
    const int ToolColumns = 3, RegionColumns = 6, LargestBrush = 9, MinArrowCells = 4, MaxArrowCells = 40;

    static readonly float Inside = Width - 2 * Padding;

    readonly ToolButton[] _tools;
    readonly RegionButton[] _regions;
    readonly NumberLine _longest, _bends;

    /// <param name="longest">The first value of <see cref="Longest"/>.</param>
    /// <param name="bends">The first value of <see cref="Bends"/>.</param>
    public ToolPanel(EditorHand hand, int longest, float bends)
    {
        _hand = hand;
        _longest = new("Longest", MinArrowCells, MaxArrowCells, longest, static cells => cells < MaxArrowCells ? $"{cells:0} cells" : "any");
        _bends = new("Bends", min: 0, max: 1, bends, static share => share < 0.35f ? "few" : share > 0.65f ? "many" : "some");
        _tools = [.. Enum.GetValues<EditorTool>().Select(tool => new ToolButton(tool.ToString(), EditorPictures.Of(tool)))];
        foreach (var (index, button) in _tools.Index())
            button.Clicked += () => Choose((EditorTool)index);
        // Each region is marked by a colour of its own.
        _regions = [.. Enumerable.Range(0, ColorsConfig.Instance.GetCustomColorCount()).Select(static region => new RegionButton(region))];
        foreach (var (index, button) in _regions.Index())
            button.Clicked += () => ChooseRegion(index);
        var brush = new NumberLine("Brush", 1, LargestBrush, hand.BrushSize, static cells => $"{cells:0} × {cells:0}");
        brush.Changed += cells => hand.BrushSize = (int)cells;

        Add(new Panel
        {
            TakesRays = true,
            Children =
            [
                new VerticalList
                {
                    Place = Place.Fill(Padding, Padding / 2, Padding, Padding / 2),
                    Spacing = Spacing,
                    Children =
                    [
                        Heading("Tools"),
                        GridOf(ToolColumns, ToolHeight, _tools),
                        Heading("Regions"),
                        GridOf(RegionColumns, (Inside - (RegionColumns - 1) * Gap) / RegionColumns, _regions),
                        brush,
                        Line(),
                        Heading("Fill with arrows"),
                        _longest,
                        _bends,
                        ButtonFor("Fill this region", ColorStyleType.Blue, () => FillWanted?.Invoke(hand.Region)),
                        Pair(ButtonFor("Fill all", ColorStyleType.Blue, () => FillWanted?.Invoke(null)), ButtonFor("Clear", ColorStyleType.Hard, () => ClearWanted?.Invoke())),
                        Line(),
                        Heading("Whole level"),
                        Pair(MirrorButton(horizontal: true), MirrorButton(horizontal: false)),
                    ],
                },
            ],
        });
        var tool = hand.Tool;
        ChooseRegion(hand.Region);
        Choose(tool);
    }

    static Text Heading(string text) => new(text) { Place = Place.TopBar(HeadingHeight), Align = Align.Left, Tone = Tone.Accent };

    static Area Line() => new() { Place = Place.TopBar(Gap), Children = [new Divider { Place = Place.TopBar(Divider.Width, Gap / 2) }] };

    static Grid GridOf(int columns, float height, UiComponent[] children) => new()
    {
        Place = Place.TopBar((children.Length + columns - 1) / columns * (height + Gap) - Gap),
        Columns = columns,
        Cell = new((Inside - (columns - 1) * Gap) / columns, height),
        Spacing = new(Gap),
        Children = children,
    };

    /// <summary>Creates a button that mirrors the level left to right, or top to bottom.</summary>
    PillButton MirrorButton(bool horizontal)
    {
        var icon = new ButtonIcon("mirror");
        icon.Rect.LocalEuler = new(0, 0, horizontal ? 0 : 90);
        // The theme can't change while the editor is open.
        var colors = new ButtonColors(Theme.Raised.Now, Theme.Well.Now, Theme.Text.Now);
        var button = new PillButton
        {
            Place = Place.TopBar(ButtonHeight),
            Colors = colors,
            HasShadow = false,
            IsSwitch = true,
            Content = [new ButtonText("Mirror"), icon],
        };
        button.Clicked += () => FlipWanted?.Invoke(horizontal);
        return button;
    }

    static PillButton ButtonFor(string text, ColorStyleType style, Action act)
    {
        var button = new PillButton(text) { Place = Place.TopBar(ButtonHeight), Style = style, HasShadow = false };
        button.Clicked += act;
        return button;
    }

    static Grid Pair(PillButton left, PillButton right) => GridOf(2, ButtonHeight, [left, right]);
}
