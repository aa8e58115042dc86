using System.Numerics;
using Driver;
using Engine;
using Engine.Interface;
using Look;
using UI.Components;

namespace GameTests.UI.Components;

public sealed class PagedScrollTests : IDisposable
{
    // One pixel is one canvas unit.
    readonly GameDriver _game = new(1080, 1920);
    readonly List<int> _reachedPages = [];

    public void Dispose() => _game.Dispose();

    [Theory]
    // Each page is 300 wide. A slow drag turns the page a little before the middle: from 112.5 on to the next one, and from 106.5
    // on to the previous one.
    [InlineData(-110, 0.5f, 2, "not far enough")]
    [InlineData(-115, 0.5f, 3, "a little more")]
    [InlineData(105, 0.5f, 2, "not far enough")]
    [InlineData(110, 0.5f, 1, "the way back is shorter")]
    [InlineData(-100, 0.1f, 3, "a flick")]
    [InlineData(100, 0.1f, 1, "a flick back")]
    [InlineData(-20, 0.1f, 2, "too slow for a flick")]
    public void AReleasedDragTurnsToTheIntendedPage(float moved, float seconds, int page, string why)
    {
        var scroll = Show(pages: 5);
        scroll.JumpToPageSilent(2);
        var start = scroll.AnchoredPosition;
        scroll.OnDragBegin(default);
        // The content moves less than the pointer, so several movements are necessary. Their vertical part must have no effect.
        while (MathF.Abs(scroll.AnchoredPosition - start) < MathF.Abs(moved) - 0.01f)
            scroll.OnDrag(new(default, new Vector2(moved - (scroll.AnchoredPosition - start), 5)));
        _game.Run(seconds);
        scroll.OnDragEnd(default);
        Assert.True(page == scroll.CurrentPage, why);
        Assert.Equal([page], _reachedPages);
        _game.Run(0.4f);
        Assert.Equal(-300 * page, scroll.AnchoredPosition, 0.01f);
    }

    [Fact]
    public void ALongDragMovesTheContentByAtMostOnePage()
    {
        var scroll = Show(pages: 5);
        _game.Press(scroll);
        for (var i = 1; i <= 100; i++)
            _game.Move(GameDriver.MiddleOf(scroll) - new Vector2(10 * i, 0));
        Assert.InRange(scroll.AnchoredPosition, -300, -250);
        _game.Release();
        Assert.Equal(1, scroll.CurrentPage);
    }

    [Theory]
    [InlineData(5, 5)]
    [InlineData(0.8f, 1)]
    [InlineData(0.4f, 0)]
    public void TheNumberOfPagesDependsOnTheContent(float pages, int count)
    {
        var scroll = Show(pages);
        Assert.Equal(count, scroll.PagesCount);
        _game.Drag(scroll, new(-200, 0));
        Assert.Equal(count == 0 ? [] : [Math.Min(1, count - 1)], _reachedPages);
        // Numbers beyond the end stand for the last page. Turning to the current page isn't reported.
        scroll.ScrollToPage(9, withAnimation: false);
        scroll.ScrollToPage(9, withAnimation: true);
        scroll.JumpToPageSilent(0);
        Assert.Equal(count > 1 ? [1, 4] : count == 1 ? [0] : [], _reachedPages);
        _game.Run(0.4f);
        Assert.Equal((0, 0), (scroll.CurrentPage, scroll.AnchoredPosition));
    }

    [Fact]
    public void AVerticalScrollCanMoveAnotherOne()
    {
        var scroll = _game.Show(new PagedScroll
        {
            Place = Place.Centre(400, 300),
            Direction = ScrollDirection.Vertical,
            ContentSpacing = 20,
            Content = new Area { Place = Place.Top(0, 400, 940) },
        });
        var driven = _game.Show(new PagedScrollDrivenViewport(scroll)
        {
            Direction = ScrollDirection.Vertical,
            PageSize = 100,
            Content = new Area { Place = Place.Top(0, 400, 300) },
        });
        Time.Scale = 0;     // pages also move while the game is paused
        _game.Drag(scroll, new(0, 150));
        // The driven pages are a third as high.
        Assert.Equal(scroll.AnchoredPosition / 3, driven.AnchoredPosition, 3f);
        _game.Run(0.4f);
        Assert.Equal((1, 320, 100), (scroll.CurrentPage, scroll.AnchoredPosition, driven.AnchoredPosition));
        driven.Object.Destroy();
        Assert.Empty(scroll.DrivenViewports);
    }

    [Fact]
    public void AVerticalDragOnPagesScrollsTheSurroundingList()
    {
        PagedScroll scroll;
        var list = _game.Show(new ScrollView
        {
            Place = Place.Centre(600, 800),
            Content = new Area
            {
                Place = Place.Top(0, 600, 3000),
                Children = [scroll = new() { Place = Place.Top(200, 300, 300), Content = new Area { Place = Place.Top(0, 900, 300) } }],
            },
        });
        _game.Drag(scroll, new(-200, 20));
        // A list's position is 1 at its top.
        Assert.Equal((1, 1), (scroll.CurrentPage, list.Position));
        _game.Drag(scroll, new(20, 200));
        Assert.Equal(1, scroll.CurrentPage);
        Assert.True(list.Position < 1);
    }

    [Fact]
    public void DotsShowTheCurrentPage()
    {
        var scroll = Show(pages: 3);
        var dots = _game.Show(new ScrollPointsController(scroll)
        {
            Place = Place.Centre(300, 40),
            PointsContainer = new HorizontalList { Place = Place.Centre(200, 20) },
        });
        for (var i = 0; i < 3; i++)
            dots.CreatePoint(i, columnSize: 300, nextPosition: new(300 * (i + 1), 0));
        dots.Init();
        dots.OnChangePage(0);
        scroll.ScrollToPage(2, withAnimation: true);
        _game.Run(0.6f);
        Assert.Equal([(PageDot.OtherOpacity, PageDot.OtherScale), (PageDot.OtherOpacity, PageDot.OtherScale), (1, 1)], Shown());
        dots.DeInit();
        scroll.ScrollToPage(0, withAnimation: true);
        _game.Run(0.6f);
        Assert.Equal((1, 1), Shown()[2]);
        // No dot belongs to this page.
        dots.OnChangePage(7);
        Assert.All(Shown(), dot => Assert.Equal(PageDot.OtherOpacity, dot.Opacity));
        dots.Clear();
        Assert.Empty(dots.PointsContainer.Object.Children);

        List<(float Opacity, float Scale)> Shown() =>
            [.. dots.PointsContainer.Object.FindAll<Graphic>().Select(dot => (dot.Color.A, dot.Transform.LocalScale.X))];
    }

    PagedScroll Show(float pages)
    {
        var scroll = _game.Show(new PagedScroll { Place = Place.Centre(300, 200), Content = new Area { Place = Place.Left(0, 300 * pages, 200) } });
        scroll.OnDragStopped += _reachedPages.Add;
        return scroll;
    }
}
