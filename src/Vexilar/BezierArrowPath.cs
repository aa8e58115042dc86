using System.Numerics;

namespace Quillon.Vexilar;

/// <summary>A path along a <see cref="BezierSpline"/>.</summary>
public sealed class BezierArrowPath : ArrowPath
{
    /// <summary>How the up vector is found: as in <see cref="PointListArrowPath.UpDirectionMode"/>, or given by each point of the spline.</summary>
    public enum UpDirectionMode { RelativeToPath, DefineEachPoint, ConstantUp, RelativeToPoint, RelativeToLine }

    public BezierSpline bezierSpline { get; set; } = new();

    /// <summary>The number of straight segments for each curve.</summary>
    public int levelOfDetail { get; set => field = Math.Max(value, 2); } = 10;

    /// <summary>The constant up vector, or the direction of the reference line.</summary>
    public Vector3 upDirection { get; set; } = Vector3.UnitY;

    public Vector3 upReferencePoint { get; set; }
    public UpDirectionMode upDirectionType { get; set; }

    public override void CalculatePath()
    {
        if (bezierSpline.CurveCount < 1)
            bezierSpline.Reset();
        Clear();
        var (up, point) = (upDirection, bezierSpline.GetPoint(0, 0));
        var direction = bezierSpline.GetPoint(0, 1f / levelOfDetail) - point;
        for (var curve = 0; curve < bezierSpline.CurveCount; curve++)
            for (var i = 1; i <= levelOfDetail; i++)
            {
                var next = bezierSpline.GetPoint(curve, (float)i / levelOfDetail);
                // With DefineEachPoint, the up vector leads to the reference point of the segment's start, but from its end. On short
                // segments, that makes hardly any difference.
                var upHint = upDirectionType == UpDirectionMode.DefineEachPoint
                    ? UpReference(curve, (i - 1f) / levelOfDetail) - next
                    : GetNextUpVector(point, direction, next - point, up, upDirection);
                up = Add(point, next - point, upHint);
                (direction, point) = (next - point, next);
            }
        if (upDirectionType == UpDirectionMode.DefineEachPoint)
            Add(point, direction, bezierSpline.points[^1].inReferenceUp - point);
        else
            Add(point);
        Finish();
    }

    /// <summary>Returns the up vector of the path after this point.</summary>
    public Vector3 GetNextUpVector(Vector3 point, Vector3 previousDirection, Vector3 nextDirection, Vector3 previousUpVector, Vector3 upVectorCandidate)
    {
        var mode = upDirectionType switch
        {
            UpDirectionMode.RelativeToPath => PointListArrowPath.UpDirectionMode.RelativeToPath,
            UpDirectionMode.ConstantUp => PointListArrowPath.UpDirectionMode.ConstantUp,
            UpDirectionMode.RelativeToPoint => PointListArrowPath.UpDirectionMode.RelativeToPoint,
            _ => PointListArrowPath.UpDirectionMode.RelativeToLine,
        };
        return PointListArrowPath.GetNextUpVector(mode, point - upReferencePoint, previousDirection, nextDirection, previousUpVector, upVectorCandidate);
    }

    Vector3 UpReference(int curve, float share) =>
        Vector3.Lerp(bezierSpline.points[curve].outReferenceUp, bezierSpline.points[curve + 1].inReferenceUp, share);
}
