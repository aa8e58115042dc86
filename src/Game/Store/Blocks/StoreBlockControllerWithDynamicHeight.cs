using Kesh.Store.Ui;

namespace UI.Components.Shop;

/// <summary>
/// A block whose rows are as high as the tallest card in them and in the rows above. The y of
/// <see cref="GridStoreBlockController.GridSize"/> is only the space between two rows here, not their distance. The block's height
/// doesn't include the space above the first row, and is 0 while no card is active.
/// </summary>
public sealed class StoreBlockControllerWithDynamicHeight : GridStoreBlockController
{
    private protected override float RowHeight(float tallestCard) => tallestCard + GridSize.Y;

    private protected override float HeightWith(float lastRowY, float tallestCard) =>
        tallestCard > 0 ? lastRowY - GridStart.Y + tallestCard + BlockSpacingAfter : 0;
}
