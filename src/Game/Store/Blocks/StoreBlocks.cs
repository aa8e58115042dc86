using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using Kesh.Store.Ui;
using Look;
using UI.Components.Shop;

namespace UI.Store.Ui;

/// <summary>Creates the store's blocks.</summary>
static class StoreBlocks
{
    const float Spacing = 32, GridSpacing = 20, HeadingHeight = 88;

    /// <summary>
    /// Creates a block with one card in each row. A row is as high as its card, so the grid size has only the space between rows.
    /// </summary>
    [Template("Store/Blocks/WideStoreBlock.prefab")]
    static StoreBlockController Wide() =>
        new StoreBlockControllerWithDynamicHeight { ColumnsCount = 1, GridSize = new(WideCard.Size.X, Spacing), BlockSpacingAfter = Spacing };

    [Template("Store/Blocks/CoinsStoreBlock.prefab")]
    static StoreBlockController Coins() => NewGrid("Store.Coins");

    [Template("Store/Blocks/BoostersStoreBlock.prefab")]
    static StoreBlockController Boosters() => NewGrid("Store.Boosters");

    /// <summary>Creates a block with pages of equal width.</summary>
    [Template("Store/Blocks/RibbonStoreBlock.prefab")]
    static StoreBlockController Ribbon() => new RibbonStoreBlockController(columnSize: WideCard.Size.X, blockHeight: 540);

    /// <summary>Creates a grid with three cards in each row, below a heading.</summary>
    static GridStoreBlockController NewGrid(string key)
    {
        var card = SingleRewardCardController.Size;
        return new()
        {
            ColumnsCount = 3,
            GridStart = new(0, HeadingHeight),
            GridSize = new(card.X + GridSpacing, card.Y + Spacing),
            Children =
            [
                new Area
                {
                    Place = Place.At(0, 0, WideCard.Size.X, HeadingHeight),
                    // Moves the heading to the right side if the language is written from right to left.
                    With = [new ReadingOrder()],
                    Children = [new Heading { Key = key, Align = Align.Left, Place = Place.TopBar(68, 4, sides: 16) }],
                },
            ],
        };
    }
}
