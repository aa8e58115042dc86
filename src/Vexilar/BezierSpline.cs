using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>A chain of cubic Bézier curves from point to point.</summary>
public sealed class BezierSpline
{
    const float HandleLength = 0.5f;

    public BezierSpline() => Reset();

    public List<BezierSplinePoint> points { get; set; } = [];
    public int CurveCount => points.Count - 1;

    /// <summary>Replaces all points by a single straight curve, one unit long.</summary>
    public void Reset() => points = [NewPoint(Vector3.Zero, HandleLength * Vector3.UnitX), NewPoint(Vector3.UnitX, HandleLength * Vector3.UnitX)];

    /// <param name="i">The index of the curve.</param>
    /// <param name="t">The position on the curve, from 0 to 1.</param>
    public Vector3 GetPoint(int i, float t) =>
        Bezier.GetPoint(points[i].position, points[i].outTangent, points[i + 1].inTangent, points[i + 1].position, t);

    /// <summary>Adds a curve from the last point to a new one.</summary>
    public void AddCurve() => points.Add(NewPoint(points[^1].position + Vector3.UnitX, HandleLength * Vector3.UnitX));

    /// <summary>Splits the curve that starts at the point with this index, by adding a point in its middle.</summary>
    public void SplitCurve(int index)
    {
        // No curve starts at the last point. With its index, a new last point is added, halfway back to the first one.
        var isLast = index == points.Count - 1;
        var (from, to) = (points[index], points[isLast ? 0 : index + 1]);
        var middle = Bezier.GetPoint(from.position, from.outTangent, to.inTangent, to.position, 0.5f);
        var tangent = Bezier.GetFirstDerivative(from.position, from.outTangent, to.inTangent, to.position, 0.5f);
        points.Insert(index + 1, NewPoint(middle, Maths.Normalize(tangent)));
    }

    /// <summary>Removes a point and so one curve, unless only one is left.</summary>
    public void DeleteCurve(int index)
    {
        if (points.Count > 2)
            points.RemoveAt(index);
    }

    public BezierControlPointMode GetControlPointMode(int index) => points[index].controlPointMode;

    /// <summary>Sets how the point's handles depend on each other, and adapts the handle of the arriving curve.</summary>
    public void SetControlPointMode(int index, BezierControlPointMode mode)
    {
        var point = points[index];
        point.controlPointMode = mode;
        if (mode != BezierControlPointMode.Free)
            point.MoveOutTangentControlPoint(point.outTangent);
    }

    static BezierSplinePoint NewPoint(Vector3 position, Vector3 handle) =>
        new() { position = position, inTangent = position - handle, outTangent = position + handle };
}
