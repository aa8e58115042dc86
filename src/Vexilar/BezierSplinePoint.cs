using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>How the handles of a point hang together: not at all, on one line, or on one line and equally long.</summary>
public enum BezierControlPointMode { Free, Aligned, Mirrored }

/// <summary>A point that a spline passes, with a handle for the curve on each side. All of them are positions, not offsets.</summary>
public sealed class BezierSplinePoint
{
    public Vector3 position { get; set; }

    /// <summary>Of the curve that arrives.</summary>
    public Vector3 inTangent { get; set; }

    /// <summary>Of the curve that leaves.</summary>
    public Vector3 outTangent { get; set; }

    /// <summary>The arriving curve has its upper side there.</summary>
    public Vector3 inReferenceUp { get; set; }

    public Vector3 outReferenceUp { get; set; }
    public BezierControlPointMode controlPointMode { get; set; }

    /// <summary>Takes everything that belongs to the point along.</summary>
    public void MovePoint(Vector3 destination)
    {
        destination = Utilities.RoundVector(destination);
        var way = destination - position;
        position = destination;
        inTangent += way;
        outTangent += way;
        inReferenceUp += way;
        outReferenceUp += way;
    }

    public void MoveInTangentControlPoint(Vector3 destination)
    {
        inTangent = Utilities.RoundVector(destination);
        outTangent = Opposite(inTangent, outTangent);
    }

    public void MoveOutTangentControlPoint(Vector3 destination)
    {
        outTangent = Utilities.RoundVector(destination);
        inTangent = Opposite(outTangent, inTangent);
    }

    /// <summary>Where the other handle belongs when one has moved.</summary>
    Vector3 Opposite(Vector3 moved, Vector3 other) => controlPointMode switch
    {
        BezierControlPointMode.Aligned => position + Maths.Normalize(position - moved) * Vector3.Distance(position, other),
        BezierControlPointMode.Mirrored => position + (position - moved),
        _ => other,
    };
}
