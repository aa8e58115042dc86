using System.Numerics;
using Engine.Interface;
using Engine.Text;
using Kesh.Store.Ui;
using Look;

namespace UI.Store.Ui;

/// <summary>
/// A heading above cards that sell one thing each, three in a row. The cards are tall in a column of the store, and wide below both
/// columns of a wide window.
/// </summary>
public sealed class SingleRewardBlockController : GridStoreBlockController
{
    const float HeadingHeight = 88, BetweenTallCards = 20;

    readonly UiComponent _heading;

    /// <param name="key">The key of the heading's text.</param>
    public SingleRewardBlockController(string key)
    {
        (ColumnsCount, GridStart) = (3, new(0, HeadingHeight));
        // The heading moves to the right side if the language is written from right to left.
        Add(_heading = new Area { With = [new ReadingOrder()], Children = [new Heading { Key = key, Align = Align.Left, Place = Place.TopBar(68, 4, sides: 16) }] });
    }

    public void MakeTall() => Arrange(SingleRewardCardController.Size, BetweenTallCards, static card => card.MakeTall());
    public void MakeWide() => Arrange(SingleRewardCardController.WideSize, StoreBlocks.Spacing, static card => card.MakeWide());

    public override void LayoutCards()
    {
        base.LayoutCards();
        _heading.Active = Cards.Any(static card => card.Active);
        if (!_heading.Active)
            Rect.Size = default;
    }

    void Arrange(Vector2 cardSize, float betweenCards, Action<SingleRewardCardController> arrange)
    {
        foreach (var card in Cards.OfType<SingleRewardCardController>())
            arrange(card);
        GridSize = cardSize + new Vector2(betweenCards, StoreBlocks.Spacing);
        _heading.Place = Place.At(0, 0, ColumnsCount * GridSize.X - betweenCards, HeadingHeight);
        LayoutCards();
    }
}
