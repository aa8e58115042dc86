using System.Numerics;
using Engine.Interface;
using Kesh.Store.Purchases.Ui;

namespace Kesh.Store.Ui;

/// <summary>A block whose cards are placed in rows of equal height.</summary>
public class GridStoreBlockController : StoreBlockController
{
    public GridStoreBlockController() => Add(CardsContainer);

    public int ColumnsCount { get; init; }

    /// <summary>The position of the first card, from the upper left corner, y down.</summary>
    public Vector2 GridStart { get; init; }

    /// <summary>The distance from one column to the next, and from one row to the next.</summary>
    public Vector2 GridSize { get; set; } = new(100);

    public float BlockSpacingAfter { get; init; }

    private protected sealed override UiComponent CardsContainer { get; } = new Area { Name = "Cards" };

    public override void LayoutCards()
    {
        var (x, y) = (GridStart.X, GridStart.Y);
        var usedColumns = 0;
        var tallest = 0f;
        var isWrapped = false;
        foreach (var card in Cards.Where(static card => card.Active))
        {
            var cardColumns = card.Width;
            usedColumns += cardColumns;
            if (usedColumns > ColumnsCount)
            {
                (x, y) = (GridStart.X, y + DistanceToNextRow(tallest));
                usedColumns = cardColumns;
                isWrapped = true;
            }
            tallest = MathF.Max(tallest, card.Rect.Height);
            card.SetPosition(x, y);
            x += GridSize.X * cardColumns;
        }
        var width = isWrapped ? GridStart.X + GridSize.X * ColumnsCount : x;
        Rect.Size = Cards.Count == 0 ? default : new(width, BlockHeight(lastRowY: y, tallest));
    }

    /// <summary>Shows or hides a card. A hidden card stays for a moment and shrinks before the block closes the gap.</summary>
    public override void ChangeCardState(StoreCardBaseController card, bool enabled, Action? onComplete)
    {
        if (enabled || card is not StoreCardController leaving)
            base.ChangeCardState(card, enabled, onComplete);
        else
            leaving.DisappearAnimation(delay: Settings.CardClickDuration, () =>
            {
                leaving.Active = false;
                var before = Rect.Height;
                LayoutCards();
                var movement = TweenHeight(before, Rect.Height);
                Rect.Height = before;
                Run(movement, onComplete);
            });
    }

    /// <summary>Returns the distance from the upper edge of a row to that of the next one.</summary>
    /// <param name="tallestCard">The height of the tallest card so far.</param>
    private protected virtual float DistanceToNextRow(float tallestCard) => GridSize.Y;

    /// <param name="lastRowY">The position of the last row's upper edge.</param>
    /// <param name="tallestCard">The height of the tallest card; 0 if no card is active.</param>
    private protected virtual float BlockHeight(float lastRowY, float tallestCard) => lastRowY + GridSize.Y + BlockSpacingAfter;
}
