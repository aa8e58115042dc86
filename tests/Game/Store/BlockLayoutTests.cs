using System.Globalization;
using System.Numerics;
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
    // The first card is at 10,20. Columns are 100 apart and rows 50, and 5 units are left below the last row.
    [InlineData(false, 3, "1x90 2x90 1x90 1x90", "10,20 110,20 10,70 110,70", "310x125")]
    [InlineData(false, 3, "1x90 (1x90) 1x90", "10,20 110,20", "210x75")]
    [InlineData(false, 3, "(1x90)", "", "10x75")]        // the row counts although its card is hidden
    [InlineData(false, 3, "", "", "0x0")]
    // With a dynamic height, each row is as high as the tallest card so far, and 50 is the gap between rows. After a card of 300,
    // a row with a card of 100 is 300 high too. The block's height leaves out the 20 above the first row.
    [InlineData(true, 1, "1x300 1x100 1x100", "10,20 10,370 10,720", "110x1005")]
    [InlineData(true, 2, "1x100 1x300 1x100", "10,20 110,20 10,370", "210x655")]
    [InlineData(true, 1, "(1x300)", "", "10x0")]
    public void AGridContinuesInTheNextRow(bool hasDynamicHeight, int columns, string cards, string positions, string size)
    {
        var (start, distances) = (new Vector2(10, 20), new Vector2(100, 50));
        var block = hasDynamicHeight
            ? new StoreBlockControllerWithDynamicHeight { ColumnsCount = columns, GridStart = start, GridSize = distances, BlockSpacingAfter = 5 }
            : new GridStoreBlockController { ColumnsCount = columns, GridStart = start, GridSize = distances, BlockSpacingAfter = 5 };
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
