using System.Numerics;
using Engine.Text;

namespace Engine.Interface;

/// <summary>Places its children in rows of equal cells, from the upper left; each child becomes as large as its cell.</summary>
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
            var rows = (CountChildren() + columns - 1) / columns;
            return Vector2.Max(new Vector2(columns, rows) * (Cell + Spacing) - Spacing, Vector2.Zero) + Padding.Total;
        }
    }

    protected internal override void Arrange()
    {
        var columns = CountColumns();
        var corner = Padding.Start + (Rect.Size - PreferredSize) * Align.Shares();
        var index = 0;
        foreach (var child in Object.ChildList)
        {
            if (!TakesPart(child))
                continue;
            var at = corner + new Vector2(index % columns, index / columns) * (Cell + Spacing);
            child.Rect.PlaceOn(0, at.X, Cell.X);
            child.Rect.PlaceOn(1, at.Y, Cell.Y);
            index++;
        }
    }

    int CountColumns()
    {
        if (Columns > 0)
            return Columns;
        var room = Rect.Width - Padding.Total.X + Spacing.X;
        return Math.Max(1, (int)(room / (Cell.X + Spacing.X)));
    }

    int CountChildren()
    {
        var count = 0;
        foreach (var child in Object.ChildList)
            if (TakesPart(child))
                count++;
        return count;
    }
}
