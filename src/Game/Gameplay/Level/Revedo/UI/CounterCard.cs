using System.Numerics;
using Engine.Interface;
using Look;
using UI.Components;

namespace Gameplay.Level.Revedo.UI;

/// <summary>What a counter above the board stands on. It grows with what it says.</summary>
sealed class CounterCard : Card, IPreferredSize
{
    const float LipHeight = 8, RoomAtEnds = 44;

    /// <summary>The least that it takes.</summary>
    public static readonly Vector2 Size = new(320, 130 + LipHeight);

    /// <summary>The same without the edge below it, for those who want to stand on one line with what it says.</summary>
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
        row.Place = Place.Top(0, FaceSize);
        row.Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
        Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
        _row = row;
    }

    public Vector2 PreferredSize => Size with { X = MathF.Max(Size.X, (_row?.Rect.Width ?? 0) + 2 * RoomAtEnds) };

    /// <summary>Little is left.</summary>
    public bool Warns { set => Material = value ? Warning : null; }
}
