using System.Numerics;
using Engine.Interface;
using Look;

namespace Gameplay.Level.Revedo.UI;

/// <summary>The card of a counter above the board, which is as wide as its content needs.</summary>
sealed class CounterCard : Card, IPreferredSize
{
    const float LipHeight = 8, RoomAtEnds = 44;

    /// <summary>The maximum width of the card. Beside the board, it leaves a gap to the edge of the window.</summary>
    const float MaxWidth = 2 * (WideCorners.ButtonLine - 24);

    /// <summary>The minimum size of the card.</summary>
    public static readonly Vector2 Size = new(320, 130 + LipHeight);

    /// <summary>The minimum size without the lower edge, for elements that are aligned with the card's content.</summary>
    public static readonly Vector2 FaceSize = Size with { Y = Size.Y - LipHeight };

    static readonly Surface Warning = ButtonColors.Of(ColorStyleType.Hard).Surface;

    readonly UiComponent? _row;

    public CounterCard(UiComponent content)
    {
        (Lip, Place) = (LipHeight, Place.Centre(Size));
        content.Place = Place.Fill(bottom: LipHeight);
        Add(content);
    }

    public CounterCard(Row row) : this(content: row)
    {
        (row.Place, row.MaxWidth) = (Place.Top(0, FaceSize), MaxWidth - 2 * RoomAtEnds);
        row.Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
        Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
        _row = row;
    }

    public Vector2 PreferredSize => Size with { X = MathF.Max(Size.X, (_row?.Rect.Width ?? 0) + 2 * RoomAtEnds) };

    /// <summary>Sets whether the card has the warning colour, for when little is left.</summary>
    public bool Warns { set => Material = value ? Warning : null; }
}
