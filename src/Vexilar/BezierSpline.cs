using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>Curves that follow each other from point to point.</summary>
public sealed class BezierSpline
{
    const float HandleLength = 0.5f;

    public BezierSpline() => Reset();

    public List<BezierSplinePoint> points { get; set; } = [];
    public int CurveCount => points.Count - 1;

    /// <summary>Leaves one straight curve, one unit long.</summary>
    public void Reset() => points = [NewPoint(Vector3.Zero, HandleLength * Vector3.UnitX), NewPoint(Vector3.UnitX, HandleLength * Vector3.UnitX)];

    /// <param name="i">Counts the curves.</param>
    /// <param name="t">From 0 to 1.</param>
    public Vector3 GetPoint(int i, float t) =>
        Bezier.GetPoint(points[i].position, points[i].outTangent, points[i + 1].inTangent, points[i + 1].position, t);

    /// <summary>Adds a point behind the last one.</summary>
    public void AddCurve() => points.Add(NewPoint(points[^1].position + Vector3.UnitX, HandleLength * Vector3.UnitX));

    /// <summary>Adds a point in the middle of a curve; behind the last point lies the curve back to the first.</summary>
    public void SplitCurve(int index)
    {
        var (from, to) = (points[index], points[(index + 1) % points.Count]);
        var middle = Bezier.GetPoint(from.position, from.outTangent, to.inTangent, to.position, 0.5f);
        var way = Bezier.GetFirstDerivative(from.position, from.outTangent, to.inTangent, to.position, 0.5f);
        points.Insert(index + 1, NewPoint(middle, Maths.Normalize(way)));
    }

    /// <summary>Takes a point away. Two are left at least.</summary>
    public void DeleteCurve(int index)
    {
        if (points.Count > 2)
            points.RemoveAt(index);
    }

    public BezierControlPointMode GetControlPointMode(int index) => points[index].controlPointMode;

    /// <summary>The curve that leaves the point stays as it is.</summary>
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
