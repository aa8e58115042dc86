using System.Globalization;
using Driver;
using Engine.Interface;
using Kesh.Store.Purchases;
using Kesh.Store.Ui;
using Look;
using UI.Components;
using UI.Components.Shop;

namespace GameTests.Store;

public sealed class BlockLayoutTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Cards are written as "columns x height", hidden ones in brackets. The results are the positions of the visible cards and
    /// the size of the block.
    /// </summary>
    [Theory]
    [InlineData("1x90 2x90 1x90 1x90", "10,20 110,20 10,70 110,70", "310x125")]
    [InlineData("1x90 (1x90) 1x90", "10,20 110,20", "210x75")]
    [InlineData("(1x90)", "", "10x75")]        // the row counts although its card is hidden
    [InlineData("", "", "0x0")]
    public void AGridContinuesInTheNextRow(string cards, string positions, string size)
    {
        // Columns are 100 apart and rows 50. The block also includes 5 units below the last row.
        var block = new GridStoreBlockController { ColumnsCount = 3, GridStart = new(10, 20), GridSize = new(100, 50), BlockSpacingAfter = 5 };
        Fill(block, cards);
        Assert.Equal((positions, size), (PositionsIn(block), $"{block.Rect.Width}x{block.Rect.Height}"));
    }

    /// <summary>
    /// Rows never become lower again: those after a card of 300 are 300 high too. Cards and results are written as for the other
    /// test.
    /// </summary>
    [Theory]
    [InlineData(1, "1x300 1x100 1x100", "10,20 10,370 10,720", "110x1005")]
    [InlineData(2, "1x100 1x300 1x100", "10,20 110,20 10,370", "210x655")]
    [InlineData(1, "(1x300)", "", "10x0")]
    public void ADynamicRowIsAsHighAsTheTallestCardSoFar(int columns, string cards, string positions, string size)
    {
        // There are 50 units between two rows. The block's height includes 5 below the last row, but not the 20 above the first one.
        var block = new StoreBlockControllerWithDynamicHeight { ColumnsCount = columns, GridStart = new(10, 20), GridSize = new(100, 50), BlockSpacingAfter = 5 };
        Fill(block, cards);
        Assert.Equal((positions, size), (PositionsIn(block), $"{block.Rect.Width}x{block.Rect.Height}"));
    }

    [Fact]
    public void ARibbonClosesTheGapOfARemovedCard()
    {
        var block = new RibbonStoreBlockController(columnSize: 400, blockHeight: 300);
        _game.Show(block);
        Fill(block, "1x200 1x200 1x200");
        Assert.Equal(("0,0 400,0 800,0", 3), (PositionsIn(block), Dots()));

        var isRemoved = false;
        block.ChangeCardState(block.Cards[0], enabled: false, () => isRemoved = true);
        // The card shrinks before it is removed.
        _game.Run(0.1f);
        Assert.False(isRemoved);
        _game.Run(3);
        Assert.Equal((true, "0,0 400,0", 2), (isRemoved, PositionsIn(block), Dots()));

        block.ChangeCardState(block.Cards[0], enabled: true, onComplete: null);
        block.LayoutCards();
        Assert.Equal("0,0 400,0 800,0", PositionsIn(block));

        int Dots() => block.Object.FindAll<PageDot>().Count();
    }

    [Fact]
    public void ARibbonShowsItsRemainingCardsAndDots()
    {
        var block = _game.Show(new RibbonStoreBlockController(columnSize: 400, blockHeight: 300));
        Fill(block, "1x200 1x200 1x200");
        var pages = block.Object.Find<PagedScroll>()!;
        pages.ScrollToPage(2, withAnimation: false);
        foreach (var (removed, page) in new[] { (2, 1), (0, 0) })
        {
            block.ChangeCardState(block.Cards[removed], enabled: false, onComplete: null);
            _game.Run(3);
            var dots = block.Object.FindAll<PageDot>().ToList();
            Assert.Equal((page, page), (pages.CurrentPage, dots.FindIndex(static dot => dot.Color.A == 1)));
            Assert.Equal(pages.Rect.Middle.X, dots.Average(static dot => dot.Rect.Middle.X), 0.1f);
        }
        block.ChangeCardState(block.Cards[1], enabled: false, onComplete: null);
        _game.Run(3);
        Assert.Equal(0, block.Rect.Height);
    }

    [Fact]
    public void ARibbonWithOneCardHasNoPages()
    {
        var block = new RibbonStoreBlockController(columnSize: 400, blockHeight: 300);
        Fill(block, "1x200");
        Assert.Equal((false, 0), (block.Object.Find<PagedScroll>()!.Enabled, block.Object.FindAll<PageDot>().Count()));
    }

    static void Fill(StoreBlockController block, string cards)
    {
        foreach (var card in cards.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var size = card.Trim('(', ')').Split('x').Select(int.Parse).ToArray();
            block.AddCard(new PlainCard { Width = size[0], Active = card[0] != '(', Place = Place.At(0, 0, 80, size[1]).HeldAt(0, 1) });
        }
        block.LayoutCards();
    }

    /// <summary>Returns the positions of the visible cards, from the block's upper left corner and with y down.</summary>
    static string PositionsIn(StoreBlockController block) => string.Join(' ', block.Cards.Where(static card => card.Active)
        .Select(static card => string.Create(CultureInfo.InvariantCulture, $"{card.Rect.AnchoredPosition.X},{0 - card.Rect.AnchoredPosition.Y}")));

    sealed class PlainCard() : StoreCardController(new PillButton())
    {
        protected override void SetupReward(ProductRewardData[] rewards) { }
    }
}
