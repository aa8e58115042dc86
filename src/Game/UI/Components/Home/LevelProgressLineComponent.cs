using Engine.Interface;
using Look;

namespace UI.Components.Home;

/// <summary>Leads up from one level to the next, and is golden as far as the player has come.</summary>
public sealed class LevelProgressLineComponent : UiComponent
{
    readonly Image _fill = new Rail { IsDone = true, FillFrom = FillFrom.Bottom, FillAmount = 0, Place = Place.Fill() };

    public LevelProgressLineComponent() => Add(new Rail { Place = Place.Fill() }, _fill);

    /// <param name="amount">From 0 to 1.</param>
    public void SetFill(float amount) => _fill.FillAmount = amount;
}
