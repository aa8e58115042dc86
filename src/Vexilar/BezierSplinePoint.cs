using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>How the two handles of a point depend on each other: not at all, on one line, or on one line with the same length.</summary>
public enum BezierControlPointMode { Free, Aligned, Mirrored }

/// <summary>A point of a spline with a handle for the curve on each side. Handles are positions, not offsets from the point.</summary>
public sealed class BezierSplinePoint
{
    public Vector3 position { get; set; }

    /// <summary>The handle of the curve that ends at this point.</summary>
    public Vector3 inTangent { get; set; }

    /// <summary>The handle of the curve that begins at this point.</summary>
    public Vector3 outTangent { get; set; }

    /// <summary>A point above the end of the arriving curve, which defines its up direction there.</summary>
    public Vector3 inReferenceUp { get; set; }

    public Vector3 outReferenceUp { get; set; }
    public BezierControlPointMode controlPointMode { get; set; }

    /// <summary>Moves the point together with its handles and references.</summary>
    public void MovePoint(Vector3 destination)
    {
        destination = Utilities.RoundVector(destination);
        var offset = destination - position;
        position = destination;
        inTangent += offset;
        outTangent += offset;
        inReferenceUp += offset;
        outReferenceUp += offset;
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

    /// <summary>Returns the position of the other handle after one has moved.</summary>
    Vector3 Opposite(Vector3 moved, Vector3 other) => controlPointMode switch
    {
        BezierControlPointMode.Aligned => position + Maths.Normalize(position - moved) * Vector3.Distance(position, other),
        BezierControlPointMode.Mirrored => position + (position - moved),
        _ => other,
    };
}
