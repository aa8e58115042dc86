using Kesh.Store.Ui;

namespace UI.Components.Shop;

/// <summary>
/// A grid whose rows are as high as the tallest card so far, with the grid size's y as spacing between them. Its height doesn't
/// include the offset of the first row, and is 0 while no card is active.
/// </summary>
public sealed class StoreBlockControllerWithDynamicHeight : GridStoreBlockController
{
    private protected override float RowHeight(float tallestCard) => tallestCard + GridSize.Y;

    private protected override float HeightWith(float lastRowY, float tallestCard) =>
        tallestCard > 0 ? lastRowY - GridStart.Y + tallestCard + BlockSpacingAfter : 0;
}
