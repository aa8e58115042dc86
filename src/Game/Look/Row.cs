using System.Numerics;
using Engine.Interface;
using Engine.Text;

namespace Look;

/// <summary>
/// Arranges texts and icons side by side, as in "plus (coin) 50 coins". Texts are as wide as they need to be. Where there is
/// too little room, all of them shrink by the same factor. A row with a text that is written from right to left begins on the
/// right.
/// </summary>
public sealed class Row : LayoutGroup, IPreferredSize, IAligned
{
    public float Spacing { get; set => Change(ref field, value); } = 16;

    /// <summary>The distance between the content and both ends of the row.</summary>
    public float Sides { get; set => Change(ref field, value); }

    /// <summary>The alignment of the content in a row that is wider.</summary>
    public Align Align { get; set => Change(ref field, value); } = Align.Centre;

    /// <summary>
    /// The distance from the left end of the row to the middle of the content, limited so that the content stays in the row. Null
    /// to use <see cref="Align"/>.
    /// </summary>
    public float? Middle { get; set => Change(ref field, value); }

    /// <summary>The maximum of the preferred width. Texts that need more shrink.</summary>
    public float MaxWidth { get; set => Change(ref field, value); } = float.PositiveInfinity;

    public Vector2 PreferredSize
    {
        get
        {
            var (textWidth, otherWidth) = Measure();
            return new(MathF.Min(textWidth + otherWidth + 2 * Sides, MaxWidth), Rect.Height);
        }
    }

    protected override void Arrange()
    {
        var (textWidth, otherWidth) = Measure();
        var room = Rect.Width - 2 * Sides - otherWidth;
        var scale = textWidth > 0 ? Math.Clamp(room / textWidth, 0, 1) : 1;
        var freeWidth = MathF.Max(room - textWidth * scale, 0);
        var widthWithSides = Rect.Width - freeWidth;
        var x = Sides + (Middle is { } middle ? Math.Clamp(middle - widthWithSides / 2, 0, freeWidth) : freeWidth * Align.Shares().X);
        var children = Object.Children.Where(TakesPart).ToArray();
        if (Array.Exists(children, static child => child.Get<Label>() is { RunsToTheLeft: true }))
            Array.Reverse(children);
        foreach (var child in children)
        {
            var size = child.Get<Label>() is { } label ? new(label.PreferredSize.X * scale, Rect.Height) : child.Rect.Size;
            child.Get<UiComponent>()!.Place = Place.Left(x, size.X, size.Y);
            x += size.X + Spacing;
        }
    }

    /// <summary>Returns the total width of the texts, and that of everything else with the gaps.</summary>
    (float TextWidth, float OtherWidth) Measure()
    {
        var (textWidth, otherWidth) = (0f, -Spacing);
        foreach (var child in Object.Children)
        {
            if (!TakesPart(child))
                continue;
            otherWidth += Spacing;
            if (child.Get<Label>() is { } label)
                textWidth += label.PreferredSize.X;
            else
                otherWidth += child.Rect.Width;
        }
        return (textWidth, MathF.Max(otherWidth, 0));
    }
}
