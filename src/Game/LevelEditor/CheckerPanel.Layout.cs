using Engine.Interface;
using Engine.Text;
using Look;

namespace LevelEditor;

partial class CheckerPanel
{
    public const float Height = 370;

    const float Padding = 40, HeadHeight = 60, RowHeight = 82, SignSize = 44, LinkWidth = 180, Gap = 24;

    readonly Tag _mistakes = new() { Active = false }, _hints = new() { Style = ColorStyleType.Normal, Active = false };
    readonly VerticalList _rows = new();
    readonly ScrollView _view;

    public CheckerPanel() => Add(new Panel
    {
        TakesRays = true,
        Children =
        [
            new Area
            {
                Place = Place.Fill(Padding, Padding / 2, Padding, Padding / 2),
                Children =
                [
                    new HorizontalList
                    {
                        Place = Place.TopBar(HeadHeight),
                        Spacing = Gap,
                        Children = [new Text("Checker") { Place = Place.Left(0, 170, HeadHeight), Align = Align.Left, Tone = Tone.Accent }, _mistakes, _hints],
                    },
                    _view = new ScrollView { Place = Place.Fill(top: HeadHeight), SoftEdge = 30, Content = _rows },
                ],
            },
        ],
    });

    Area Row(Finding finding)
    {
        var row = new Area { Place = Place.TopBar(RowHeight) };
        var (icon, style) = finding.Kind switch
        {
            FindingKind.Mistake => ("warning", ColorStyleType.Hard),
            FindingKind.Hint => ("info", ColorStyleType.Normal),
            FindingKind.Fine => ("check", ColorStyleType.Green),
        };
        var hasLink = finding.Cells != null || finding.CanBeFilled;
        row.Add(new Icon(icon) { Place = Place.Left(0, SignSize, SignSize), Color = ButtonColors.Of(style).Face },
            new Text(finding.Text) { Place = Place.Fill(left: SignSize + Gap, right: hasLink ? LinkWidth : 0), Align = Align.Left, Style = TextStyles.Body });
        if (hasLink)
            row.Add(Link(finding));
        return row;
    }

    Button Link(Finding finding)
    {
        var button = new Button
        {
            Place = Place.Right(0, LinkWidth, RowHeight),
            Children = [new Text(finding.CanBeFilled ? "Fill it" : "Show it") { Place = Place.Fill(right: Gap), Align = Align.Right, Ink = ButtonColors.Of(ColorStyleType.Blue).Face }],
        };
        button.Clicked += () =>
        {
            if (finding.CanBeFilled)
                FillWanted?.Invoke();
            else
                ShowWanted?.Invoke(finding.Cells!);
        };
        return button;
    }
}
