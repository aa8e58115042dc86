using Engine.Interface;
using Look;

namespace UI.Components.Home;

/// <summary>
/// The line from a level up to the next one in <see cref="LevelsRoadMapComponent"/>. Its golden part shows the player's
/// progress. The game doesn't use it yet.
/// </summary>
public sealed class LevelProgressLineComponent : UiComponent
{
    readonly Image _fill = new Rail { IsDone = true, FillFrom = FillFrom.Bottom, FillAmount = 0, Place = Place.Fill() };

    public LevelProgressLineComponent() => Add(new Rail { Place = Place.Fill() }, _fill);

    /// <param name="amount">The golden part of the line, from 0 to 1.</param>
    public void SetFill(float amount) => _fill.FillAmount = amount;
}
