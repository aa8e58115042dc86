using System.Numerics;
using Engine.Text;

namespace Engine.Interface;

/// <summary>
/// Places its children in rows of equal cells, from the upper left; each child becomes as large as its cell. Cells without a
/// height leave it to the children, and each row is as high as its highest one.
/// </summary>
public sealed class Grid : LayoutGroup, IPreferredSize
{
    public Vector2 Cell { get; set => Change(ref field, value); } = new(100);
    public Vector2 Spacing { get; set => Change(ref field, value); }
    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>Cells in a row; 0 for as many as there is room for.</summary>
    public int Columns { get; set => Change(ref field, value); }

    /// <summary>Where the rows stand in a grid that is larger than they are.</summary>
    public Align Align { get; set => Change(ref field, value); } = Align.Top;

    public Vector2 PreferredSize
    {
        get
        {
            var columns = CountColumns();
            var size = new Vector2(columns * (Cell.X + Spacing.X) - Spacing.X, -Spacing.Y);
            for (var index = 0; FindRow(ref index, columns) is { } height;)
                size.Y += height + Spacing.Y;
            return Vector2.Max(size, Vector2.Zero) + Padding.Total;
        }
    }

    protected internal override void Arrange()
    {
        var columns = CountColumns();
        var corner = Padding.Start + (Rect.Size - PreferredSize) * Align.Shares();
        var (first, y) = (0, corner.Y);
        for (var index = 0; FindRow(ref index, columns) is { } height; first = index)
        {
            var x = corner.X;
            for (var i = first; i < index; i++)
            {
                var child = Object.ChildList[i];
                if (!TakesPart(child))
                    continue;
                child.Rect.PlaceOn(0, x, Cell.X);
                child.Rect.PlaceOn(1, y, Cell.Y > 0 ? height : child.Rect.Height);
                x += Cell.X + Spacing.X;
            }
            y += height + Spacing.Y;
        }
    }

    /// <summary>Goes on behind the row that begins with this child, and gives its height; none behind the last row.</summary>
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
