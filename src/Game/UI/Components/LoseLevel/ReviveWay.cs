using Engine.Interface;
using Engine.Text;
using Gameplay.Level;
using Kesh.Extensions;
using Look;

namespace UI.Components.LoseLevel;

/// <summary>A card with one way to continue a lost level: what the player gets, and the button to pay for it.</summary>
sealed class ReviveWay : Card
{
    public const float Height = 184;

    const float TextX = 46, ButtonFromEnd = 32, ButtonWidth = 358, ButtonHeight = 132;

    readonly LoseConditionType _condition;
    readonly Text _amount = new Title { Align = Align.Left, Place = Place.At(TextX, 34, 300, 76) };
    readonly Text _unit = new Caption { Align = Align.Left, Place = Place.At(TextX, 112, 300, 40) };

    /// <param name="condition">The lose condition, which decides between moves, seconds and stars.</param>
    /// <param name="button">The button that shows the price.</param>
    public ReviveWay(LoseConditionType condition, Button button)
    {
        _condition = condition;
        button.Place = Place.Right(ButtonFromEnd, ButtonWidth, ButtonHeight);
        Object.Add(new ReadingOrder());
        Add(_amount, _unit, button);
    }

    /// <summary>Returns the key of the unit's name, in the singular or the plural.</summary>
    public static string UnitKey(LoseConditionType condition, int amount) => $"Lose.{condition}.Unit{(amount == 1 ? ".One" : "")}";

    /// <param name="sign">The sign before the number.</param>
    /// <param name="amount">The number of moves, seconds or stars.</param>
    public void ShowAmount(string sign, int amount) => (_amount.Text, _unit.Key) = ($"{sign}{amount.Grouped()}", UnitKey(_condition, amount));
}
