using Engine.Assets;
using Kesh.Store.Ui;
using UI.Components.Shop;

namespace UI.Store.Ui;

/// <summary>Creates the store's blocks.</summary>
static class StoreBlocks
{
    /// <summary>The distance from a card to the one below.</summary>
    public const float Spacing = 32;

    /// <summary>
    /// Creates a block with one card in each row. A row is as high as its card, so the grid size has only the space between rows.
    /// </summary>
    [Template("Store/Blocks/WideStoreBlock.prefab")]
    static StoreBlockController Wide() =>
        new StoreBlockControllerWithDynamicHeight { ColumnsCount = 1, GridSize = new(WideCardController.Size.X, Spacing), BlockSpacingAfter = Spacing };

    [Template("Store/Blocks/CoinsStoreBlock.prefab")]
    static StoreBlockController Coins() => new SingleRewardBlockController("Store.Coins");

    [Template("Store/Blocks/BoostersStoreBlock.prefab")]
    static StoreBlockController Boosters() => new SingleRewardBlockController("Store.Boosters");

    /// <summary>Creates a block with pages of equal width.</summary>
    [Template("Store/Blocks/RibbonStoreBlock.prefab")]
    static StoreBlockController Ribbon() => new RibbonStoreBlockController(columnSize: WideCardController.Size.X, blockHeight: 540);
}
