using Engine.Interface;

namespace Look;

/// <summary>
/// The places of the controls in the upper corners of a wide window's stage. All screens use the same ones, so that nothing jumps
/// from one screen to the next.
/// </summary>
public static class WideCorners
{
    /// <summary>
    /// The distance between either end of the stage and the middle of the buttons there. On the board, all buttons are on this
    /// line.
    /// </summary>
    public const float ButtonLine = 236;

    const float BirdSize = 168, Left = ButtonLine - BirdSize / 2, BesideBird = Left + BirdSize + 40, CounterY = 100;

    public static Place Bird => Place.At(Left, 48, BirdSize, BirdSize);
    public static Place LeftButton => Place.At(ButtonLine - SquareButton.GameSize.X / 2, 76, SquareButton.GameSize);
    public static Place RightButton => Place.UpperRight(ButtonLine - SquareButton.GameSize.X / 2, 76, SquareButton.GameSize.X, SquareButton.GameSize.Y);

    /// <summary>The place of the player's coins, beside the button on the right.</summary>
    public static Place Coins => Place.UpperRight(332, CounterY, 330, CounterPill.Height);

    /// <summary>The place of a counter that is alone on the left.</summary>
    public static Place LeftCounter => Place.At(Left, CounterY, 280, CounterPill.Height);

    /// <summary>The place of the upper one of two counters on the left.</summary>
    public static Place UpperCounter(bool isBesideBird) => Place.At(isBesideBird ? BesideBird : Left, 58, 296, CounterPill.Height);

    /// <summary>The place of the lower one of two counters on the left.</summary>
    public static Place LowerCounter(bool isBesideBird) => Place.At(isBesideBird ? BesideBird : Left, 142, 230, CounterPill.Height);
}
