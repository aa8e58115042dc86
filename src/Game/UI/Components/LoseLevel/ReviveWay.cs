using Engine.Interface;
using Engine.Text;
using Gameplay.Level;
using Kesh.Extensions;
using Look;
using UI.RoadMap;

namespace UI.Components.LoseLevel;

/// <summary>A card with one way to continue a lost level: what the player gets, and the button to pay for it.</summary>
sealed class ReviveWay : Card
{
    public const float Height = 184;

    const float TextX = 46, StarsX = 214, StarsWidth = 180, StarSize = 52, ButtonFromEnd = 32, ButtonWidth = 358, ButtonHeight = 132;

    readonly LoseConditionType _condition;
    readonly Text _amount = new Title { Align = Align.Left, Place = Place.At(TextX, 34, 300, 76) };
    readonly Text _unit = new Caption { Align = Align.Left, Place = Place.At(TextX, 112, 300, 40) };

    readonly UiComponent _stars = new Area
    {
        Active = false,
        Place = Place.At(StarsX, 34, StarsWidth, 118),
        Children =
        [
            new Row { Place = Place.TopBar(76), Spacing = 8, Children = [new Star(StarSize), new Star(StarSize), new Star(StarSize)] },
            new Caption { Key = UnitKey(LoseConditionType.Stars, RoadMapService.MaxStarsInLevel), Place = Place.BottomBar(40) },
        ],
    };

    /// <param name="condition">The lose condition, which decides between moves, seconds and stars.</param>
    /// <param name="button">The button that shows the price.</param>
    public ReviveWay(LoseConditionType condition, Button button)
    {
        _condition = condition;
        button.Place = Place.Right(ButtonFromEnd, ButtonWidth, ButtonHeight);
        Object.Add(new ReadingOrder());
        Add(_amount, _unit, _stars, button);
    }

    /// <summary>Whether this way also brings back the stars that the player has lost in the level.</summary>
    public bool BringsStars { set => _stars.Active = value; }

    /// <summary>Returns the key of the unit's name, in the singular or the plural.</summary>
    public static string UnitKey(LoseConditionType condition, int amount) => $"Lose.{condition}.Unit{(amount == 1 ? ".One" : "")}";

    /// <param name="sign">The sign before the number.</param>
    /// <param name="amount">The number of moves, seconds or stars.</param>
    public void ShowAmount(string sign, int amount) => (_amount.Text, _unit.Key) = ($"{sign}{amount.Grouped()}", UnitKey(_condition, amount));
}
