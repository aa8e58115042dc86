using Engine.Assets;
using Engine.Interface;
using Look;

namespace DynamicDebugMenu;

[Template("Debug/Main.prefab")]
partial class DDMMain
{
    /// <summary>The canvas's sorting order: above everything else in the game.</summary>
    const int Layer = 12000;

    const float ColumnWidth = 580, ColumnPadding = 30;

    readonly DeskArea _desk;
    readonly UiComponent _pages, _column, _entries;

    public DDMMain()
    {
        var focus = new KeyboardFocus();
        Object.Add(new Canvas { SortingOrder = Layer });
        Object.Add(focus);
        Add(new Ground { TakesRays = true },
            _desk = new DeskArea
            {
                Children =
                [
                    _pages = new Area(),
                    _column = new Panel
                    {
                        Active = false,
                        Place = Place.LeftBar(ColumnWidth, DDMPage.Margin, top: DDMPage.BarHeight + DDMPage.Margin, bottom: DDMPage.Margin),
                        Children =
                        [
                            new ScrollView
                            {
                                Place = Place.Fill(ColumnPadding, ColumnPadding, ColumnPadding, ColumnPadding),
                                SoftEdge = DDMPage.Margin,
                                Content = _entries = new VerticalList(),
                            },
                        ],
                    },
                    new FocusRing(focus),
                ],
            });
    }
}
