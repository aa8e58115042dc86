using System.Numerics;
using Driver;
using Engine.Interface;
using Engine.Text;

namespace EngineTests.Interface;

public class LayoutTests
{
    [Fact]
    public void AListUpdatesItsLayoutAtOnceAfterEveryChange()
    {
        using var game = new GameDriver();
        var boxes = new[] { Sized(100, 50), Sized(200, 70), Sized(300, 90) };
        var list = game.Show(new VerticalList
        {
            Place = Place.Top(0, 500, 1000),
            Padding = new(Left: 0, Top: 50, Right: 0, Bottom: 200),
            Spacing = 20,
            Align = Align.Centre,
            With = [new ContentFitter()],
            Children = boxes,
        });
        Assert.Equal(50 + 50 + 20 + 70 + 20 + 90 + 200, list.Rect.Height);
        Assert.Equal([(200, 50), (150, 120), (100, 210)], UpperLeftCorners(boxes));

        var pixelsBefore = boxes[2].Transform.Position.Y;
        boxes[0].Rect.Height = 60;
        // 10 units are 5 pixels.
        Assert.Equal(pixelsBefore - 5, boxes[2].Transform.Position.Y);
        Assert.Equal(500 + 10, list.Rect.Height);
        Assert.Equal((150, 130), UpperLeftCorners(boxes)[1]);
        boxes[1].Active = false;
        Assert.Equal((100, 130), UpperLeftCorners(boxes)[2]);
        boxes[2].Object.MoveToBack();
        Assert.Equal((100, 50), UpperLeftCorners(boxes)[2]);
        boxes[0].Object.Destroy();
        Assert.Equal(50 + 90 + 200, list.Rect.Height);

        list.Enabled = false;       // leaves the boxes where they are
        boxes[1].Active = true;
        Assert.Equal((150, 130), UpperLeftCorners(boxes)[1]);
    }

    [Fact]
    public void StretchedChildrenFollowTheWidthOfTheirList()
    {
        using var game = new GameDriver();
        Area row;
        VerticalList inner;
        var badge = Sized(40, 40);
        var list = game.Show(new HorizontalList
        {
            Place = Place.Top(0, 500, 300),
            Spacing = 10,
            Children =
            [
                inner = new VerticalList { Place = Place.Left(0, 400, 300), Align = Align.TopRight, Children = [row = new Area { Place = Place.TopBar(30, sides: 5) }, badge] },
                new Area { Place = Place.Left(0, 50, 50) },
            ],
        });
        Assert.Equal(400 - 2 * 5, row.Rect.Width);
        inner.Rect.Width = 200;
        Assert.Equal(200 - 2 * 5, row.Rect.Width);
        Assert.Equal((200 - 40, 30), UpperLeftCorners([badge])[0]);
        // The left edge of the second child, which is 50 wide.
        Assert.Equal(200 + 10, list.Object.Children[1].Rect.AnchoredPosition.X - 25);
    }

    [Theory]
    [InlineData(0, 3)]      // as many as fit
    [InlineData(2, 2)]
    public void AGridFillsItsRows(int columns, int columnsShown)
    {
        using var game = new GameDriver();
        var tiles = Enumerable.Range(0, 5).Select(_ => new Area()).ToArray();
        var grid = game.Show(new Grid
        {
            Place = Place.Top(0, 350, 0),
            Cell = new(100, 80),
            Spacing = new(10, 20),
            Columns = columns,
            Align = Align.TopLeft,
            With = [new ContentFitter()],
            Children = tiles,
        });
        var corners = UpperLeftCorners(tiles);
        Assert.Equal((110 * (columnsShown - 1), 0), corners[columnsShown - 1]);
        Assert.Equal((0, 100), corners[columnsShown]);
        Assert.Equal(new Vector2(100, 80), tiles[4].Rect.Size);
        Assert.Equal(columnsShown == 3 ? 2 * 80 + 20 : 3 * 80 + 2 * 20, grid.Rect.Height);
    }

    static Area Sized(float width, float height) => new() { Place = Place.Centre(width, height) };

    /// <summary>Returns the upper left corner of each area in its parent's space, with y down.</summary>
    static (float X, float Y)[] UpperLeftCorners(IEnumerable<Area> areas) =>
    [
        .. areas.Select(area =>
        {
            // With y up, Bottom is the upper edge.
            var rect = area.Rect;
            var parent = ((RectTransform)rect.Parent!).Rect;
            return (rect.LocalPosition.X + rect.Rect.Left - parent.Left, parent.Bottom - rect.LocalPosition.Y - rect.Rect.Bottom);
        }),
    ];
}
