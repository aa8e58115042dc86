using System.Numerics;
using Engine.Text;

namespace Engine.Interface;

/// <summary>
/// Arranges its children in rows of equal cells, starting in the upper left corner, and resizes them to their cell. If the cell
/// height is 0, the children keep their heights, and each row is as high as its highest child.
/// </summary>
public sealed class Grid : LayoutGroup, IPreferredSize
{
    public Vector2 Cell { get; set => Change(ref field, value); } = new(100);
    public Vector2 Spacing { get; set => Change(ref field, value); }
    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>The number of cells in a row; 0 for as many as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }

    /// <summary>The alignment of the rows if the grid is larger than they are.</summary>
    public Align Align { get; set => Change(ref field, value); } = Align.Top;

    public Vector2 PreferredSize
    {
        get
        {
            var columns = CountColumns();
            var size = new Vector2(columns * (Cell.X + Spacing.X) - Spacing.X, -Spacing.Y);
            for (var rowEnd = 0; FindRow(ref rowEnd, columns) is { } height;)
                size.Y += height + Spacing.Y;
            return Vector2.Max(size, Vector2.Zero) + Padding.Total;
        }
    }

    protected internal override void Arrange()
    {
        var columns = CountColumns();
        var corner = Padding.Start + (Rect.Size - PreferredSize) * Align.Shares();
        var (rowStart, y) = (0, corner.Y);
        for (var rowEnd = 0; FindRow(ref rowEnd, columns) is { } height; rowStart = rowEnd)
        {
            var x = corner.X;
            for (var i = rowStart; i < rowEnd; i++)
            {
                var child = Object.ChildList[i];
                if (!TakesPart(child))
                    continue;
                child.Rect.PlaceOn(axis: 0, x, Cell.X);
                child.Rect.PlaceOn(axis: 1, y, Cell.Y > 0 ? height : child.Rect.Height);
                x += Cell.X + Spacing.X;
            }
            y += height + Spacing.Y;
        }
    }

    /// <summary>
    /// Returns the height of the row that starts at this child, and moves the index
    /// behind that row; null if there is no row left.
    /// </summary>
    float? FindRow(ref int index, int columns)
    {
        float? height = null;
        for (var column = 0; index < Object.ChildList.Count && column < columns; index++)
        {
            var child = Object.ChildList[index];
            if (!TakesPart(child))
                continue;
            height = MathF.Max(height ?? 0, Cell.Y > 0 ? Cell.Y : child.Rect.Height);
            column++;
        }
        return height;
    }

    int CountColumns()
    {
        if (Columns > 0)
            return Columns;
        var room = Rect.Width - Padding.Total.X + Spacing.X;
        return Math.Max(1, (int)(room / (Cell.X + Spacing.X)));
    }
}
