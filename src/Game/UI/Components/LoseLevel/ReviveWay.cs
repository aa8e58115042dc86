using Engine.Interface;
using Engine.Text;
using Look;

namespace UI.Components.LoseLevel;

/// <summary>A way to go on with the level: what it gives, and the button that it is had for.</summary>
sealed class ReviveWay : Card
{
    public const float Height = 184;

    const float TextX = 46, ButtonFromEnd = 32, ButtonWidth = 358, ButtonHeight = 132;

    /// <param name="amount">Moves or seconds.</param>
    /// <param name="unitKey">Which of them.</param>
    /// <param name="button">What it costs.</param>
    public ReviveWay(Label amount, string unitKey, Button button)
    {
        (amount.Align, amount.Place) = (Align.Left, Place.At(TextX, 34, 300, 76));
        button.Place = Place.Right(ButtonFromEnd, ButtonWidth, ButtonHeight);
        Object.Add(new ReadingOrder());
        Add(amount, new Caption { Key = unitKey, Align = Align.Left, Place = Place.At(TextX, 112, 300, 40) }, button);
    }
}
