using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using Look;

namespace DynamicDebugMenu;

[Template("Debug/Page.prefab")]
partial class DDMPage
{
    /// <summary>The height of the title bar, and the margin around the rows below it.</summary>
    internal const float BarHeight = 160, Margin = 40;

    const float ButtonSize = 100, ButtonInset = (BarHeight - ButtonSize) / 2;

    readonly Button _backButton, _closeButton;
    readonly Text _header;
    readonly UiComponent _contentParent;
    readonly ScrollView _rows;

    public DDMPage() => Add(
        _rows = new ScrollView
        {
            Place = RowsPlace(left: 0),
            SoftEdge = Margin,
            Content = _contentParent = new VerticalList { Padding = new(0, Margin, 0, Margin), With = [new RowGroups()] },
        },
        new Card
        {
            Place = Place.TopBar(BarHeight),
            Radius = 0,
            Material = Surface.Deep,
            Children =
            [
                _backButton = new SquareButton("back") { Place = Place.Left(ButtonInset, ButtonSize, ButtonSize) },
                _header = new Title("Page") { Place = HeaderPlace(hasBackButton: true), Align = Align.Left },
                _closeButton = new CloseButton { Place = Place.Right(ButtonInset, ButtonSize, ButtonSize) },
            ],
        });

    static Place RowsPlace(float left) => Place.Fill(left: Margin + left, top: BarHeight, right: Margin);

    static Place HeaderPlace(bool hasBackButton) =>
        Place.Fill(left: hasBackButton ? ButtonSize + 2 * ButtonInset : Margin, right: ButtonSize + 2 * ButtonInset);
}
