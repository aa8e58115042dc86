using Engine;

namespace PelkoCombo;

/// <summary>A value that follows a curve from a start to an end, for animations without tweens.</summary>
public readonly record struct CurvedValue(Curve Curve, float Start, float End)
{
    /// <param name="x">The position on the curve, from 0 to 1.</param>
    public float Evaluate(float x) => Start + (End - Start) * Curve.Evaluate(Math.Clamp(x, 0, 1));
}
