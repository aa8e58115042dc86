using System.Numerics;
using Engine.Interface;
using Look;
using UI.Components;

namespace Gameplay.Level.Revedo.UI;

/// <summary>What a counter above the board stands on.</summary>
sealed class CounterCard : Card
{
    const float LipHeight = 8;

    public static readonly Vector2 Size = new(320, 130 + LipHeight);

    /// <summary>A hard level is marked on the upper edge, from here to the left.</summary>
    public static readonly Place TagPlace = Place.At(64, -Tag.Height / 2, 0, Tag.Height);

    static readonly Surface Warning = ButtonColors.Of(ColorStyleType.Hard).Surface;

    public CounterCard(UiComponent content)
    {
        Lip = LipHeight;
        content.Place = Place.Fill(bottom: LipHeight);
        Add(content);
    }

    /// <summary>Little is left.</summary>
    public bool Warns { set => Material = value ? Warning : null; }
}
