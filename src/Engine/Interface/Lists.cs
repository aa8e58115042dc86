using System.Numerics;
using Engine.Text;

namespace Engine.Interface;

/// <summary>Arranges its children below each other, the first one at the top.</summary>
public sealed class VerticalList() : ListLayout(axis: 1);

/// <summary>Arranges its children side by side, the first one on the left.</summary>
public sealed class HorizontalList() : ListLayout(axis: 0);

/// <summary>
/// Arranges its children in a line without resizing them. A child that is stretched across the list stays stretched.
/// </summary>
public abstract class ListLayout : LayoutGroup, IPreferredSize, IAligned
{
    readonly int _along, _across;

    private protected ListLayout(int axis)
    {
        (_along, _across) = (axis, 1 - axis);
        Align = axis == 0 ? Align.Left : Align.Top;
    }

    public float Spacing { get; set => Change(ref field, value); }
    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>The alignment of the children if the list is larger than they are.</summary>
    public Align Align { get; set => Change(ref field, value); }

    public Vector2 PreferredSize
    {
        get
        {
            var size = Vector2.Zero;
            // There is one space less than there are children.
            size[_along] = -Spacing;
            foreach (var child in Object.ChildList)
            {
                if (!TakesPart(child))
                    continue;
                var rect = child.Rect;
                size[_along] += rect.Size[_along] + Spacing;
                if (rect.AnchorMin[_across] == rect.AnchorMax[_across])
                    size[_across] = MathF.Max(size[_across], rect.Size[_across]);
            }
            return Vector2.Max(size, Vector2.Zero) + Padding.Total;
        }
    }

    protected internal override void Arrange()
    {
        var shares = Align.Shares();
        var at = Padding.Start[_along] + (Rect.Size - PreferredSize)[_along] * shares[_along];
        var room = Rect.Size[_across] - Padding.Total[_across];
        foreach (var child in Object.ChildList)
        {
            if (!TakesPart(child))
                continue;
            var rect = child.Rect;
            var size = rect.Size;
            rect.PlaceOn(_along, at, size[_along]);
            if (rect.AnchorMin[_across] == rect.AnchorMax[_across])
                rect.PlaceOn(_across, Padding.Start[_across] + (room - size[_across]) * shares[_across], size[_across]);
            at += size[_along] + Spacing;
        }
    }
}
