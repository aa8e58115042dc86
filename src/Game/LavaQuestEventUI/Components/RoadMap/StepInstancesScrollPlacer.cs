using System.Numerics;
using Engine;
using Engine.Interface;

namespace LavaQuestEventUI.Components;

/// <summary>Places the steps on the road, and makes the road long enough for them.</summary>
public abstract class StepInstancesScrollPlacer : Component
{
    public required UiComponent ScrollContent { get; init; }

    /// <summary>The minimum height of the road. The game's own placer ignores it.</summary>
    public float MinScrollContentHeight { get; init; }

    /// <summary>
    /// Places the steps, from the lowest to the highest, and adds the height of their rows to that of the road. Call it only once.
    /// </summary>
    public abstract void Set(IReadOnlyList<RectTransform> items);
}

/// <summary>Places each step in a row of its own, in a zigzag between three columns.</summary>
public sealed class StepInstancesScrollPlacerBy3Columns : StepInstancesScrollPlacer
{
    const int COLUMNS_COUNT = 3;

    /// <summary>The columns of the steps after <see cref="FirstColumns"/>.</summary>
    static readonly int[] ZigZag = [1, 2, 1, 0];

    /// <summary>The width of all columns together; 0 for the width of the road.</summary>
    public float FieldWidth { get; set; }

    /// <summary>The height of the row of each step.</summary>
    public float RowHeight { get; init; } = 100;

    /// <summary>The distance between the lower end of the road and the first row.</summary>
    public float BottomOffset { get; init; }

    /// <summary>Whether the zigzag goes to the right first.</summary>
    public bool Right { get; init; } = true;

    /// <summary>The additional distance between the first row and all others.</summary>
    public float GapAfterFirstRow { get; init; } = 200;

    /// <summary>The columns of the first steps, from 0 for the left one to 2.</summary>
    public int[] FirstColumns { get; init; } = [];

    public override void Set(IReadOnlyList<RectTransform> items)
    {
        var content = ScrollContent.Rect;
        if (FieldWidth == 0)
            FieldWidth = content.Width;
        // The road already has the height of its ends, which includes BottomOffset.
        content.SizeDelta += new Vector2(0, items.Count * RowHeight + (items.Count > 1 ? GapAfterFirstRow : 0));
        var columnWidth = FieldWidth / COLUMNS_COUNT;
        for (var row = 0; row < items.Count; row++)
            items[row].AnchoredPosition = new(
                columnWidth * (GetColumn(row) - 1),
                BottomOffset + RowHeight / 2 + RowHeight * row + (row > 0 ? GapAfterFirstRow : 0));
    }

    int GetColumn(int row)
    {
        if (row < FirstColumns.Length)
            return FirstColumns[row];
        var column = ZigZag[(row - FirstColumns.Length) % ZigZag.Length];
        return Right ? column : COLUMNS_COUNT - 1 - column;
    }
}
