using Kesh.Store.Ui;

namespace UI.Components.Shop;

/// <summary>
/// Rows as high as the tallest card so far, with the grid's height between them. Without any card to be seen it takes no room.
/// </summary>
public sealed class StoreBlockControllerWithDynamicHeight : GridStoreBlockController
{
    private protected override float RowHeight(float tallest) => tallest + GridSize.Y;

    private protected override float HeightWith(float lastRow, float tallest) =>
        tallest > 0 ? lastRow - GridStart.Y + tallest + BlockSpacingAfter : 0;
}
