using System.Globalization;
using Engine;

namespace Look;

/// <summary>A movement of the game's look: its duration, in seconds, and its easing curve.</summary>
public readonly record struct Motion(float Seconds, Curve Curve)
{
    const float DefaultOvershoot = 1.70158f;

    /// <summary>
    /// Reads the movement with this name from the tokens. It is written as [0.28, "OutBack 1.2"]: the seconds, the curve and,
    /// optionally, its overshoot.
    /// </summary>
    public static Motion Of(string name)
    {
        var token = DesignToken.At("motion")[name];
        return new(token[0], CurveOf(token[1]));
    }

    /// <summary>
    /// Returns the curve with this name. Curves are cubic between their keys, so two or three keys reproduce each of these functions
    /// exactly.
    /// </summary>
    static Curve CurveOf(DesignToken ease) => ((string)ease).Split(' ') switch
    {
        ["Linear"] => Curve.Linear,
        ["InCubic"] => new(new(0, 0), new(1, 1, InSlope: 3)),
        ["OutCubic"] => new(new(0, 0, OutSlope: 3), new(1, 1)),
        ["InOutCubic"] => new(new(0, 0), new(0.5f, 0.5f, 3, 3), new(1, 1)),
        ["OutBack"] => OutBack(DefaultOvershoot),
        ["OutBack", var overshoot] => OutBack(float.Parse(overshoot, CultureInfo.InvariantCulture)),
        _ => throw ease.Fault("is no known movement"),
    };

    static Curve OutBack(float overshoot) => new(new(0, 0, OutSlope: 3 + overshoot), new(1, 1));
}
