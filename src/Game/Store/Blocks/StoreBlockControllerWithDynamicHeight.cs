using Kesh.Store.Ui;

namespace UI.Components.Shop;

/// <summary>
/// A block whose rows are as high as the tallest card so far: after a row with a height of 300, no row is lower than that.
/// </summary>
public sealed class StoreBlockControllerWithDynamicHeight : GridStoreBlockController
{
    float SpaceBetweenRows => GridSize.Y;

    private protected override float DistanceToNextRow(float tallestCard) => tallestCard + SpaceBetweenRows;

    /// <summary>Returns the height from the first row on, without the space above it; 0 if no card is active.</summary>
    private protected override float BlockHeight(float lastRowY, float tallestCard)
    {
        var hasCards = tallestCard > 0;
        var rowsHeight = lastRowY - GridStart.Y + tallestCard;
        return hasCards ? rowsHeight + BlockSpacingAfter : 0;
    }
}
