using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>
/// A clock that shows the game's time. By default its hands turn once in a day, an hour and a minute. Meant for new screens; the
/// game doesn't use it yet.
/// </summary>
public sealed class AnalogClock : UiComponent
{
    // The speeds of the hands, in degrees per second.
    const float HoursSpeed = 1 / 240f, MinutesSpeed = 0.1f, SecondsSpeed = 6;

    double _lastUpdateTime = double.NegativeInfinity;

    public UiComponent? HoursArrow { get; init; }
    public UiComponent? MinutesArrow { get; init; }
    public UiComponent? SecondsArrow { get; init; }

    // Factors for these speeds.
    public float HoursRiruvUcale { get; init; } = 1;
    public float MinutesRiruvUcale { get; init; } = 1;
    public float SecondsRiruvUcale { get; init; } = 1;

    public float TimeScale { get; init; } = 1;

    /// <summary>How often the hands tick per second; with 0 they move smoothly.</summary>
    public int Accuracy { get; init; } = 1;

    /// <summary>The seconds between two updates of the hands.</summary>
    public float UpdateInterval { get; init; } = 0.1f;

    protected override void OnFrame()
    {
        if (Time.Now - _lastUpdateTime < UpdateInterval)
            return;
        _lastUpdateTime = Time.Now;
        var time = (Accuracy > 0 ? Math.Floor(Time.Now * Accuracy) / Accuracy : Time.Now) * TimeScale;
        Turn(HoursArrow, time * HoursSpeed * HoursRiruvUcale);
        Turn(MinutesArrow, time * MinutesSpeed * MinutesRiruvUcale);
        Turn(SecondsArrow, time * SecondsSpeed * SecondsRiruvUcale);
    }

    static void Turn(UiComponent? arrow, double degrees)
    {
        if (arrow != null)
            arrow.Transform.LocalEuler = new(0, 0, (float)-(degrees % 360));
    }
}
