using Engine;

namespace PelkoCombo;

/// <summary>A value that goes along a curve from one end to the other.</summary>
public readonly record struct CurvedValue(Curve Curve, float Start, float End)
{
    /// <param name="x">From 0 to 1.</param>
    public float Evaluate(float x) => Start + (End - Start) * Curve.Evaluate(Math.Clamp(x, 0, 1));
}
