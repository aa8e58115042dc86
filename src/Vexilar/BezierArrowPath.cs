using System.Numerics;

namespace Quillon.Vexilar;

/// <summary>A path along a <see cref="BezierSpline"/>.</summary>
public sealed class BezierArrowPath : ArrowPath
{
    /// <summary>
    /// How the up vector is found: as in <see cref="PointListArrowPath.UpDirectionMode"/>, or with <c>DefineEachPoint</c>, towards
    /// the reference points of the spline.
    /// </summary>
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
        var hasReferences = upDirectionType == UpDirectionMode.DefineEachPoint;
        var (up, start) = (upDirection, bezierSpline.GetPoint(0, 0));
        var previousDirection = bezierSpline.GetPoint(0, 1f / levelOfDetail) - start;
        for (var curve = 0; curve < bezierSpline.CurveCount; curve++)
            for (var segment = 0; segment < levelOfDetail; segment++)
            {
                var end = bezierSpline.GetPoint(curve, (segment + 1f) / levelOfDetail);
                var direction = end - start;
                var upHint = hasReferences
                    // From the segment's end instead of its start: as segments are short, the direction is nearly the same.
                    ? UpReference(curve, (float)segment / levelOfDetail) - end
                    : GetNextUpVector(start, previousDirection, direction, up, upDirection);
                up = Add(start, direction, upHint);
                (previousDirection, start) = (direction, end);
            }
        var last = start;
        if (hasReferences)
            Add(last, previousDirection, bezierSpline.points[^1].inReferenceUp - last);
        else
            AddLast(last);
        Finish();
    }

    /// <summary>Returns the up vector of the path after this point.</summary>
    /// <param name="upVectorCandidate">The constant up vector, or the direction of the reference line.</param>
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

    /// <summary>Returns the point towards which the up vector points at this share of the curve.</summary>
    Vector3 UpReference(int curve, float share) =>
        Vector3.Lerp(bezierSpline.points[curve].outReferenceUp, bezierSpline.points[curve + 1].inReferenceUp, share);
}
