using Engine;

namespace Look;

/// <summary>A movement of the game's look: how long it takes, in seconds, and how it spreads over that time.</summary>
public readonly record struct Motion(float Seconds, Curve Curve)
{
    const float UsualOvershoot = 1.70158f;

    /// <summary>The one of this name, which the tokens write as in [0.28, "OutBack 1.2"].</summary>
    public static Motion Of(string name)
    {
        var token = DesignToken.At("motion")[name];
        return new(token[0], CurveOf(token[1]));
    }

    /// <summary>Each of these is a cubic, which a curve with two or three keys follows exactly.</summary>
    static Curve CurveOf(DesignToken ease) => ((string)ease).Split(' ') switch
    {
        ["Linear"] => Curve.Linear,
        ["InCubic"] => new(new(0, 0), new(1, 1, InSlope: 3)),
        ["OutCubic"] => new(new(0, 0, OutSlope: 3), new(1, 1)),
        ["InOutCubic"] => new(new(0, 0), new(0.5f, 0.5f, 3, 3), new(1, 1)),
        ["OutQuad"] => new(new(0, 0, OutSlope: 2), new(1, 1)),
        ["OutBack"] => OutBack(UsualOvershoot),
        ["OutBack", var overshoot] => OutBack(float.Parse(overshoot)),
        _ => throw ease.Fault("is no known movement"),
    };

    static Curve OutBack(float overshoot) => new(new(0, 0, OutSlope: 3 + overshoot), new(1, 1));
}
