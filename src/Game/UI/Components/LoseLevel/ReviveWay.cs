using Engine.Interface;
using Engine.Text;
using Look;

namespace UI.Components.LoseLevel;

/// <summary>A card with one way to continue a lost level: what the player gets, and the button to pay for it.</summary>
sealed class ReviveWay : Card
{
    public const float Height = 184;

    const float TextX = 46, ButtonFromEnd = 32, ButtonWidth = 358, ButtonHeight = 132;

    /// <param name="amount">The label for the number of moves, seconds or stars.</param>
    /// <param name="unitKey">The key of the unit's name.</param>
    /// <param name="button">The button that shows the price.</param>
    public ReviveWay(Label amount, string unitKey, Button button)
    {
        (amount.Align, amount.Place) = (Align.Left, Place.At(TextX, 34, 300, 76));
        button.Place = Place.Right(ButtonFromEnd, ButtonWidth, ButtonHeight);
        Object.Add(new ReadingOrder());
        Add(amount, new Caption { Key = unitKey, Align = Align.Left, Place = Place.At(TextX, 112, 300, 40) }, button);
    }
}
